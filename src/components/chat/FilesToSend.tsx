import { type ReactElement, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { IconButton } from '@/components/buttons/IconButton';
import { CommentField } from '@/components/comments/CommentField';
import { SweetAlert } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import type { Chat } from '@/domain/chat/connection';
import { shownAfter } from '@/domain/chat/media';
import type { ChatAttachment } from '@/domain/chat/types';
import { signOf } from '@/domain/files/kinds';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { colors, radius, space, touch, type } from '@/theme';
import { useIsReady } from './useChat';

type Props = {
  chat: Chat;
  roomId: string;
  files: ChatAttachment[];
  /** Back to the conversation: the files have gone there, or nobody wants them. */
  onDone: () => void;
  /** The last file was taken out; without it, that leads back to the conversation too. */
  onEmpty?: () => void;
  manner?: PreviewManner;
};

export type PreviewManner = {
  /** Asks for a line about the files. */
  caption: string;
  /** Said without a connection. */
  offline: string;
  /** Said when the services refuse, beside what the connection says. */
  refused?: string;
  /** Which file shows once one of `count` is taken out. */
  shownAfter: (shown: number, taken: number, count: number) => number;
  /** A file that is no picture, over the room that is left; without it only its sign and name stand there. */
  drawFile?: (file: ChatAttachment) => ReactElement;
};

const staffManner: PreviewManner = { caption: 'Add a caption', offline: 'could not send file !!', shownAfter };

/** As previews tell pictures from other files. */
const isPicture = (link: string) => /\.(jpg|jpeg|png|webp|avif|gif|svg|HEIC)$/.test(link);

/** The chosen files before they are sent, with a line about them. */
export function FilesToSend({ chat, roomId, files, onDone, onEmpty = onDone, manner = staffManner }: Props) {
  const [fileLink, setFileLink] = useState(files);
  const [at, setAt] = useState(0);
  const [caption, setCaption] = useState('');
  const isReady = useIsReady(chat);
  const moveOn = useMoveOn();
  const shown = fileLink[at];
  const isImage = isPicture(shown.link);

  const [send, sending] = useAction(async () => {
    if (!isReady) return SweetAlert(manner.offline, 'error');
    if (await chat.send('newFile', { roomId, text: caption, fileLink })) moveOn(onDone);
    else if (manner.refused) SweetAlert(manner.refused, 'error');
  });
  const remove = (taken: number) => {
    if (fileLink.length === 1) return onEmpty();
    setAt(manner.shownAfter(at, taken, fileLink.length));
    setFileLink(fileLink.toSpliced(taken, 1));
  };

  const strip = (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.strip} contentContainerStyle={styles.tiles}>
      {fileLink.map(({ link, name }, index) => (
        <View key={link}>
          <Pressable accessibilityRole="button" accessibilityLabel={`Show ${name}`} style={[styles.tile, index === at && { borderColor: accent().light }]} onPress={() => setAt(index)}>
            {isPicture(link) ? (
              <Picture uri={link} style={styles.content} />
            ) : (
              <>
                <Icon name={signOf(link)} color={accent().ink} />
                <Text style={type.small}>{`File ${index + 1}`}</Text>
              </>
            )}
          </Pressable>
          <IconButton icon="close-circle" label={`Remove ${name}`} size={20} color={colors.error} style={styles.remove} onPress={() => remove(index)} />
        </View>
      ))}
    </ScrollView>
  );
  return (
    <View style={[styles.page, isImage && styles.dark]}>
      {isImage && <Picture uri={shown.link} label={shown.name} fit="contain" style={styles.picture} />}
      <View style={styles.top}>
        <Pressable accessibilityRole="button" style={styles.cancel} onPress={onDone}>
          <Text style={[type.heading, isImage && styles.onDark]}>Cancel</Text>
        </Pressable>
      </View>
      {isImage ? (
        <View style={styles.content} />
      ) : (
        <View style={styles.panel}>
          {manner.drawFile?.(shown) ?? (
            <View style={styles.file}>
              <Icon name={signOf(shown.link)} size={72} color={colors.white} />
              <Text style={styles.name}>{shown.name}</Text>
            </View>
          )}
          {strip}
        </View>
      )}
      {isImage && strip}
      <View style={styles.bar}>
        <CommentField
          accessibilityLabel={manner.caption}
          placeholder={manner.caption}
          value={caption}
          onChangeText={(typed) => setCaption(typed.replace(/^\s+/, ''))}
          style={styles.caption}
        />
        <IconButton
          icon="send"
          label="Send files"
          color={colors.white}
          busy={sending}
          disabled={caption === ''}
          style={{ backgroundColor: accent().ink }}
          onPress={() => void send()}
        />
      </View>
    </View>
  );
}

const TILE = 66;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  dark: { backgroundColor: colors.black },
  picture: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0, backgroundColor: colors.black },
  top: { alignItems: 'flex-end', padding: space.s },
  cancel: { minHeight: touch, justifyContent: 'center', paddingHorizontal: space.m },
  onDark: { color: colors.white },
  content: { flex: 1, alignSelf: 'stretch' },
  panel: { flex: 1, marginHorizontal: space.m, borderRadius: radius.sheet, backgroundColor: '#2B2930' },
  file: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.xl },
  name: { ...type.heading, textAlign: 'center', color: colors.white },
  strip: { flexGrow: 0 },
  tiles: { gap: space.m, padding: space.m },
  tile: {
    width: TILE,
    height: TILE,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: radius.card,
    backgroundColor: colors.white,
  },
  remove: { position: 'absolute', top: -16, right: -16 },
  bar: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s, padding: space.m },
  caption: { borderRadius: 22, backgroundColor: colors.white },
});
