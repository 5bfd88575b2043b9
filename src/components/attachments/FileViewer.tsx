import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { Overlay } from '@/components/overlay/Overlay';
import { Picture } from '@/components/Picture';
import { fileIconOf, kindOf } from '@/domain/files/kinds';
import { nameInLink } from '@/domain/files/pictures';
import { useWorksOffline } from '@/navigation/offline';
import { useFocused } from '@/navigation/useFocused';
import { PdfView } from '@/platform/PdfView';
import { WebPage } from '@/platform/WebPage';
import { colors, space, type } from '@/theme';
import { FailedFile } from './FailedFile';
import { openOutside } from './openFile';

type Props = {
  /** The file to show; undefined closes the viewer. */
  link: string | undefined;
  onClose: () => void;
  /** The file's name, where it differs from the name in the link. */
  name?: string;
  /** Drawn below the file, such as an "Add" button. */
  children?: ReactNode;
};

/** Shows a stored file over the whole screen. */
export const FileViewer = ({ link, name, onClose, children }: Props) => (
  <Overlay visible={link !== undefined} onDismiss={onClose}>
    <View accessibilityViewIsModal style={styles.page}>
      <View style={styles.top}>
        <IconButton icon="close" label="Close file" color={colors.white} size={20} style={styles.close} onPress={onClose} />
      </View>
      <FilePage link={link} name={name} />
      {children && <View style={styles.foot}>{children}</View>}
    </View>
  </Overlay>
);

/** Fills its parent with a stored file: a PDF's pages or a picture. Other files show their name, and open outside the app. */
export function FilePage({ link, name }: Pick<Props, 'link' | 'name'>) {
  // People open a plan, then walk down into a basement.
  useWorksOffline(useFocused());
  const kind = kindOf(link ?? '');
  const [failed, setFailed] = useState<string>();
  if (link !== undefined && kind === 'pdf') return <PdfView address={link} />;
  if (link !== undefined && kind === 'vector') return <WebPage address={link} style={styles.web} />;
  if (link !== undefined && link === failed) return <FailedFile address={link} onRetry={() => setFailed(undefined)} />;
  if (link === undefined || kind === 'picture') {
    return <Picture uri={link} label="Attached picture" fit="contain" style={styles.content} onFailed={() => setFailed(link)} />;
  }
  return (
    <View style={[styles.content, styles.closed]}>
      <Icon name={fileIconOf(link)} size={72} color={colors.outline} />
      <Text style={styles.name}>{name ?? nameInLink(link)}</Text>
      <Button kind="outlined" label="Open" onPress={() => openOutside(link)} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.line },
  top: { alignItems: 'flex-end', padding: space.s },
  close: { backgroundColor: colors.black },
  content: { flex: 1 },
  web: { flex: 1, backgroundColor: colors.white },
  closed: { alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.xl },
  name: { ...type.heading, textAlign: 'center' },
  foot: { padding: space.l },
});
