import { type ReactElement, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { IconButton } from '@/components/buttons/IconButton';
import { CommentField } from '@/components/comments/CommentField';
import { BottomBar } from '@/components/feedback/BottomBar';
import { SweetAlert } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { ProjectName } from '@/components/portal/ProjectName';
import type { Chat } from '@/domain/chat/connection';
import { indexAfterRemoval } from '@/domain/chat/media';
import type { ChatAttachment } from '@/domain/chat/types';
import { fileIconOf } from '@/domain/files/kinds';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { colors, radius, space, touch, type } from '@/theme';
import { useIsReady } from './useChat';

type Props = {
  chat: Chat;
  roomId: string;
  files: ChatAttachment[];
  /** Leads back to the conversation, after the files were sent or the user has pressed "Cancel". */
  onDone: () => void;
  /** Called when the user has removed the last file; by default `onDone`. */
  onEmpty?: () => void;
  variant?: PreviewVariant;
};

export type PreviewVariant = {
  /** The placeholder of the field for a text about the files. */
  caption: string;
  /** The message for a user who wants to send without a connection. */
  offline: string;
  /** The message when the services refuse the files, besides the one that the chat connection shows. */
  refused?: string;
  /** Whether the preview draws a file as a picture. */
  isPicture: (link: string) => boolean;
  /** Returns the index of the file to show after the user has removed the one at `taken`. */
  indexAfterRemoval: (shown: number, taken: number, count: number) => number;
  /** Draws a file that isn't a picture. By default the preview shows only its icon and name. */
  drawFile?: (file: ChatAttachment) => ReactElement;
};

const staffVariant: PreviewVariant = {
  caption: 'Add a caption',
  offline: 'could not send file !!',
  // Only for the preview. For sent messages `isImage` decides, which accepts more file endings.
  isPicture: (link) => /\.(jpg|jpeg|png|webp|avif|gif|svg|HEIC)$/.test(link),
  indexAfterRemoval,
};

/** Previews the chosen files before they are sent, with a field for a text about them. */
export function FilesToSend({ chat, roomId, files, onDone, onEmpty = onDone, variant = staffVariant }: Props) {
  const [fileLink, setFileLink] = useState(files);
  const [at, setAt] = useState(0);
  const [caption, setCaption] = useState('');
  const isReady = useIsReady(chat);
  const moveOn = useMoveOn();
  const shown = fileLink[at];
  const isImage = variant.isPicture(shown.link);

  const [send, sending] = useAction(async () => {
    if (!isReady) return SweetAlert(variant.offline, 'error');
    if (await chat.send('newFile', { roomId, text: caption, fileLink })) moveOn(onDone);
    else if (variant.refused) SweetAlert(variant.refused, 'error');
  });
  const remove = (taken: number) => {
    if (fileLink.length === 1) return onEmpty();
    setAt(variant.indexAfterRemoval(at, taken, fileLink.length));
    setFileLink(fileLink.toSpliced(taken, 1));
  };

  const strip = (
    <ScrollView
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.tiles}
    >
      {fileLink.map(({ link, name }, index) => (
        <View key={link}>
          <Pressable accessibilityRole="button" accessibilityLabel={`Show ${name}`} style={[styles.tile, index === at && { borderColor: accent().light }]} onPress={() => setAt(index)}>
            {variant.isPicture(link) ? (
              <Picture uri={link} style={styles.content} />
            ) : (
              <>
                <Icon name={fileIconOf(link)} color={accent().ink} />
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
        <ProjectName style={[styles.project, isImage && styles.onDark]} />
        <Pressable accessibilityRole="button" style={styles.cancel} onPress={onDone}>
          <Text style={[type.heading, isImage && styles.onDark]}>Cancel</Text>
        </Pressable>
      </View>
      {isImage ? (
        <View style={styles.content} />
      ) : (
        <View style={styles.panel}>
          {variant.drawFile?.(shown) ?? (
            <View style={styles.file}>
              <Icon name={fileIconOf(shown.link)} size={72} color={colors.white} />
              <Text style={styles.name}>{shown.name}</Text>
            </View>
          )}
          {strip}
        </View>
      )}
      {isImage && strip}
      <BottomBar style={[styles.foot, isImage && styles.overPicture]}>
        {caption === '' && <Text style={[type.small, isImage && styles.onDark]}>Still needed: a few words about the files</Text>}
        <View style={styles.bar}>
          <CommentField
            accessibilityLabel={variant.caption}
            placeholder={variant.caption}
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
      </BottomBar>
    </View>
  );
}

const TILE = 66;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  dark: { backgroundColor: colors.black },
  picture: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0, backgroundColor: colors.black },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', padding: space.s },
  project: { flex: 1, paddingHorizontal: space.m },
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
  foot: { gap: space.s, padding: space.m },
  overPicture: { backgroundColor: 'rgba(0,0,0,0.6)' },
  bar: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  caption: { borderRadius: 22, backgroundColor: colors.white },
});
