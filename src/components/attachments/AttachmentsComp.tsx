import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { Backdrop } from '@/components/overlay/Backdrop';
import { Overlay } from '@/components/overlay/Overlay';
import { Picture } from '@/components/Picture';
import { nameInLink } from '@/domain/files/pictures';
import { previewOf } from '@/domain/files/previews';
import type { FileEntry } from '@/domain/tasks/types';
import { PdfView } from '@/platform/PdfView';
import { settings } from '@/platform/settings';
import { WebPage } from '@/platform/WebPage';
import { colors, fonts, radius, space, touch, type } from '@/theme';

/** A task's files as small tiles; each opens in the way that its kind needs. */
export function AttachmentsComp({ attachments = [] }: { attachments?: FileEntry[] }) {
  const [opened, setOpened] = useState<FileEntry>();
  const close = () => setOpened(undefined);
  return (
    <View style={styles.tiles}>
      {attachments.map((file, at) => (
        <AttachmentCard key={at} data={file} onOpen={() => setOpened(file)} />
      ))}
      <Overlay visible={opened !== undefined} onDismiss={close}>
        <View accessibilityViewIsModal style={styles.page}>
          <Backdrop onPress={close} />
          <View style={styles.preview}>
            <Preview link={opened?.link} />
          </View>
          <IconButton icon="close" label="Close file" color={colors.white} style={styles.close} onPress={close} />
        </View>
      </Overlay>
    </View>
  );
}

const AttachmentCard = ({ data: { link }, onOpen }: { data: FileEntry; onOpen: () => void }) => (
  <Pressable accessibilityRole="button" accessibilityLabel={`Open ${nameInLink(link ?? '')}`} style={styles.target} onPress={onOpen}>
    {link?.toLowerCase().includes('pdf') ? (
      <View style={[styles.tile, styles.pdf]}>
        <Text style={styles.pdfText}>PDF</Text>
      </View>
    ) : (
      <Picture uri={link} style={styles.tile} />
    )}
  </Pressable>
);

function Preview({ link }: { link?: string }) {
  const { as, address } = previewOf(link, settings.documentViewerPrefix);
  if (as === 'picture') return <Picture uri={address} label="Attached picture" fit="contain" style={styles.fill} />;
  if (as === 'pdf') return <PdfView address={address} />;
  if (as === 'text') return <Text style={styles.text}>{address}</Text>;
  return (
    <>
      {/* The page covers it as soon as it has something to show. */}
      <View style={StyleSheet.absoluteFill}>
        <LoadingSpinner />
      </View>
      <WebPage address={address} style={styles.fill} />
    </>
  );
}

const TILE = 50;

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  target: { minHeight: touch },
  tile: { width: TILE, height: TILE, borderRadius: radius.card },
  pdf: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.error },
  pdfText: { fontFamily: fonts.bold, fontSize: 14, color: colors.white },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.l, pointerEvents: 'box-none' },
  preview: { width: '100%', height: '80%', justifyContent: 'center', overflow: 'hidden', borderRadius: radius.card, backgroundColor: colors.white },
  fill: { flex: 1 },
  text: { ...type.heading, padding: space.xl, textAlign: 'center' },
  close: { backgroundColor: colors.black },
});
