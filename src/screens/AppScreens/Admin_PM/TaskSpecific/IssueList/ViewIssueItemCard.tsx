import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { FilePage } from '@/components/attachments/FileViewer';
import { Icon } from '@/components/Icon';
import { Backdrop } from '@/components/overlay/Backdrop';
import { Overlay } from '@/components/overlay/Overlay';
import { Picture } from '@/components/Picture';
import { isLargeText, scaledLines } from '@/components/textScale';
import type { IssueListItem } from '@/domain/tasks/types';
import { noImageLink } from '@/services/upload';
import { colors, radius, space, tagColors, type } from '@/theme';

type Shown = { link: string; text: string };

/** Shows one point of a list: what was wrong and, once it is resolved, what was done. */
export function ViewIssueItemCard({ data }: { data: IssueListItem }) {
  const { link, description, isResolved, resolvedLink, resolvedDescription } = data;
  const [opened, setOpened] = useState<Shown>();
  const close = () => setOpened(undefined);
  return (
    <View style={[styles.card, isResolved && styles.resolved]}>
      {isResolved && <Text style={styles.tag}>Resolved</Text>}
      <PhotoRow link={link} text={description} onOpen={setOpened} />
      {isResolved && (
        <>
          <View style={styles.reply}>
            <Icon name="subdirectory-arrow-right" size={20} color={colors.success} />
            <Text style={type.label}>Reply</Text>
          </View>
          <PhotoRow link={resolvedLink} text={resolvedDescription} onOpen={setOpened} />
        </>
      )}
      <Overlay visible={opened !== undefined} onDismiss={close}>
        <View accessibilityViewIsModal style={styles.page}>
          <Backdrop label="Close picture" onPress={close} />
          <View style={styles.box}>
            <FilePage link={opened?.link} />
            <ScrollView style={styles.words} contentContainerStyle={styles.text}>
              <Text accessibilityRole="header" style={type.heading}>
                Description
              </Text>
              <Text style={type.body}>{opened?.text}</Text>
            </ScrollView>
          </View>
        </View>
      </Overlay>
    </View>
  );
}

type RowProps = { link: string; text: string; /** If missing, a tap opens nothing. */ onOpen?: (shown: Shown) => void };

export function PhotoRow({ link, text, onOpen }: RowProps) {
  const photo = link || noImageLink;
  return (
    <Pressable
      accessibilityRole={onOpen && 'button'}
      disabled={!onOpen}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={() => onOpen?.({ link: photo, text })}
    >
      <Picture uri={photo} style={styles.photo} />
      <Text numberOfLines={scaledLines(4)} style={styles.description}>
        {text}
      </Text>
    </Pressable>
  );
}

const SIZE = 60;

const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.m, overflow: 'hidden', borderRadius: radius.card, backgroundColor: colors.quiet },
  resolved: { backgroundColor: tagColors.green.backgroundColor },
  tag: {
    ...type.small,
    // In large text the tag gets a place of its own in the layout: in the corner it would cover the point's text.
    ...(isLargeText() ? { alignSelf: 'flex-end', marginTop: -space.m, marginRight: -space.m } : { position: 'absolute', top: 0, right: 0 }),
    paddingHorizontal: space.s,
    paddingVertical: 2,
    borderBottomLeftRadius: radius.card,
    overflow: 'hidden',
    color: colors.white,
    backgroundColor: colors.success,
  },
  row: { flexDirection: 'row', gap: space.m, minHeight: SIZE, borderRadius: radius.card },
  pressed: { opacity: 0.7 },
  photo: { width: SIZE, height: SIZE, borderRadius: radius.card },
  description: { ...type.body, flex: 1, minWidth: 0, paddingTop: space.m },
  reply: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  page: { flex: 1, justifyContent: 'center', padding: space.l, pointerEvents: 'box-none' },
  box: { height: '90%', overflow: 'hidden', borderRadius: radius.sheet, backgroundColor: colors.white },
  words: { flexGrow: 0, maxHeight: '35%' },
  text: { gap: space.xs, padding: space.l },
});
