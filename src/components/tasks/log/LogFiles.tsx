import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { scaledLines } from '@/components/textScale';
import { isLogPicture, nameInLink } from '@/domain/files/pictures';
import { colors, fonts, radius, space, touch, type } from '@/theme';

type Props = {
  links: string[];
  /** Shows all files from the start. */
  all?: boolean;
  /** Shown above the name of a file that is no picture, instead of a file icon. */
  letter?: string;
};

const FIRST = 3;

/** Shows the first three files of a log entry. A press on "+…" shows the others. */
export function LogFiles({ links, all: allFirst = false, letter }: Props) {
  const [all, setAll] = useState(allFirst);
  const [opened, setOpened] = useState<string>();
  const shown = all ? links : links.slice(0, FIRST);
  const more = links.length - shown.length;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
      {shown.map((link, at) => (
        <Pressable key={at} accessibilityRole="button" accessibilityLabel={nameInLink(link)} onPress={() => setOpened(link)}>
          {isLogPicture(link) ? (
            <Picture uri={link} style={styles.tile} />
          ) : (
            <View style={[styles.tile, styles.file]}>
              {letter === undefined ? <Icon name="file-outline" size={20} /> : <Text style={styles.letter}>{letter}</Text>}
              <Text numberOfLines={scaledLines(1)} style={styles.name}>
                {nameInLink(link)}
              </Text>
            </View>
          )}
        </Pressable>
      ))}
      {more > 0 && (
        <Pressable accessibilityRole="button" accessibilityLabel={`Show ${more} more files`} style={styles.more} onPress={() => setAll(true)}>
          <View style={styles.badge}>
            <Text style={styles.count}>{`+${more}`}</Text>
          </View>
        </Pressable>
      )}
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { alignItems: 'center', gap: space.s },
  tile: { width: 67, height: 56, borderRadius: radius.field },
  file: { alignItems: 'center', justifyContent: 'center', padding: space.xs, backgroundColor: colors.line },
  letter: { fontFamily: fonts.bold, fontSize: 16, lineHeight: 20, color: colors.textSoft },
  name: { ...type.small, fontSize: 11 },
  more: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
  badge: {
    minWidth: 32,
    height: 32,
    paddingHorizontal: space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.selected,
  },
  count: { ...type.small, fontFamily: fonts.medium, color: colors.primary },
});
