import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Picture } from '@/components/Picture';
import { nameInLink } from '@/domain/files/pictures';
import type { FileEntry } from '@/domain/tasks/types';
import { colors, fonts, radius, space, touch } from '@/theme';
import { FilePreview } from './FilePreview';
import { openFile } from './openFile';

/** A task's files as small tiles. A press shows the file in a preview. */
export function AttachmentsComp({ attachments = [] }: { attachments?: FileEntry[] }) {
  const [opened, setOpened] = useState<FileEntry>();
  return (
    <View style={styles.tiles}>
      {attachments.map((file, at) => (
        <AttachmentCard key={at} data={file} onOpen={() => openFile(file.link, () => setOpened(file))} />
      ))}
      <FilePreview file={opened} onClose={() => setOpened(undefined)} />
    </View>
  );
}

const AttachmentCard = ({ data: { link }, onOpen }: { data: FileEntry; onOpen: () => void }) => (
  <Pressable accessibilityRole="button" accessibilityLabel={`Open ${nameInLink(link)}`} style={styles.target} onPress={onOpen}>
    {link?.toLowerCase().includes('pdf') ? (
      <View style={[styles.tile, styles.pdf]}>
        <Text style={styles.pdfText}>PDF</Text>
      </View>
    ) : (
      <Picture uri={link} style={styles.tile} />
    )}
  </Pressable>
);

const TILE = 50;

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  target: { minHeight: touch },
  tile: { width: TILE, height: TILE, borderRadius: radius.card },
  pdf: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.error },
  pdfText: { fontFamily: fonts.bold, fontSize: 14, color: colors.white },
});
