import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Overlay } from '@/components/overlay/Overlay';
import { Picture } from '@/components/Picture';
import { isPdf } from '@/domain/files/pictures';
import { PdfView } from '@/platform/PdfView';
import { colors, space } from '@/theme';

type Props = {
  /** The file shown; without one the viewer is closed. */
  link: string | undefined;
  onClose: () => void;
  /** At the foot. */
  children?: ReactNode;
};

/** A stored file over the whole screen: a PDF's pages, or a picture. */
export const FileViewer = ({ link, onClose, children }: Props) => (
  <Overlay visible={link !== undefined} onDismiss={onClose}>
    <View accessibilityViewIsModal style={styles.page}>
      <View style={styles.top}>
        <IconButton icon="close" label="Close file" color={colors.white} size={20} style={styles.close} onPress={onClose} />
      </View>
      <FilePage link={link} />
      {children && <View style={styles.foot}>{children}</View>}
    </View>
  </Overlay>
);

/** What is in a stored file, in all the room that there is. */
export const FilePage = ({ link }: Pick<Props, 'link'>) =>
  link !== undefined && isPdf(link) ? (
    <PdfView address={link} />
  ) : (
    <Picture uri={link} label="Attached picture" fit="contain" style={styles.picture} />
  );

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.line },
  top: { alignItems: 'flex-end', padding: space.s },
  close: { backgroundColor: colors.black },
  picture: { flex: 1 },
  foot: { padding: space.l },
});
