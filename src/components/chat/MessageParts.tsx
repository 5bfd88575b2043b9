import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { scaledLines } from '@/components/textScale';
import { getMessage } from '@/domain/chat/requests';
import { DELETED } from '@/domain/chat/rules';
import { decryptTextMessage } from '@/domain/chat/tags';
import type { ChatMessage } from '@/domain/chat/types';
import { useUserName } from '@/domain/people/useUser';
import { useLookup } from '@/services/loading';
import { getNameByUserId } from '@/services/userLookup';
import { colors, fonts, space, type } from '@/theme';

export const SenderName = ({ userId }: { userId: string }) => (
  <Text numberOfLines={scaledLines(1)} style={styles.sender}>
    {useUserName(userId)}
  </Text>
);

/** Shown instead of a deleted message. */
export const Deleted = ({ isOwn }: { isOwn: boolean }) => (
  <View style={styles.deleted}>
    <Icon name="cancel" size={16} color={isOwn ? colors.white : colors.textSoft} />
    <Text style={[type.body, isOwn && styles.ownText]}>{isOwn ? 'You deleted this message.' : DELETED}</Text>
  </View>
);

const findMessage = async (id: string) => (await getMessage(id)).data;

/** Returns the message that another one replies to, with its author and text. Loads the message unless it is `known`. */
export function useAnswered(id: string, known: ChatMessage | undefined) {
  const found = useLookup(known ? undefined : id, findMessage);
  const answered = known ?? found;
  const name = useUserName(answered?.sender);
  return { answered, name, text: answered?.isDeleted ? DELETED : (answered?.text ?? '') };
}

const findNames = async (ids: string) => (await Promise.all(ids.split(' ').map(getNameByUserId))).map((name) => name ?? '');

type MessageTextProps = { message: ChatMessage; isOwn: boolean; /** Leaves room for the options button. */ besideOptions?: boolean; selectable?: boolean };

/** The text of a message, with the names of the people that it tags. */
export function MessageText({ message: { text, userIds = [] }, isOwn, besideOptions = false, selectable = true }: MessageTextProps) {
  const names = useLookup(userIds.length > 0 ? userIds.join(' ') : undefined, findNames);
  return (
    <Text selectable={selectable} style={[type.body, isOwn && styles.ownText, besideOptions && styles.beforeOptions]}>
      {decryptTextMessage(text, names ?? []).map((piece, at) =>
        piece.isTag ? (
          <Text key={at} style={styles.tag}>
            {piece.text}
          </Text>
        ) : (
          piece.text
        ),
      )}
    </Text>
  );
}

const styles = StyleSheet.create({
  sender: { ...type.label, flexShrink: 1, color: colors.person },
  deleted: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  ownText: { color: colors.white },
  beforeOptions: { marginRight: space.xl },
  tag: { fontFamily: fonts.medium },
});
