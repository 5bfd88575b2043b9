import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { Backdrop } from '@/components/overlay/Backdrop';
import { Overlay } from '@/components/overlay/Overlay';
import { previewOf } from '@/domain/files/previews';
import { useWorksOffline } from '@/navigation/offline';
import { useFocused } from '@/navigation/useFocused';
import { PdfView } from '@/platform/PdfView';
import { settings } from '@/platform/settings';
import { WebPage } from '@/platform/WebPage';
import { colors, radius, space, type } from '@/theme';
import { FilePage } from './FileViewer';

type Props = {
  /** The file to show; undefined closes the preview. */
  file: { link?: string } | undefined;
  /** The background of the close button. */
  color?: string;
  onClose: () => void;
};

/**
 * Shows a stored file in a window over the screen: as a picture, a PDF, a text or a web page, depending on its type. Open it by
 * `openFile`.
 */
export const FilePreview = ({ file, color = colors.black, onClose }: Props) => (
  <Overlay visible={file !== undefined} onDismiss={onClose}>
    <View accessibilityViewIsModal style={styles.page}>
      <Backdrop onPress={onClose} />
      <View style={styles.preview}>
        <Content link={file?.link} />
      </View>
      <IconButton icon="close" label="Close file" color={colors.white} style={{ backgroundColor: color }} onPress={onClose} />
    </View>
  </Overlay>
);

function Content({ link }: { link?: string }) {
  useWorksOffline(useFocused());
  const { as, address } = previewOf(link, settings.documentViewerPrefix);
  if (as === 'picture') return <FilePage link={address} />;
  if (as === 'pdf') return <PdfView address={address} />;
  if (as === 'text') return <Text style={styles.text}>{address}</Text>;
  return (
    <>
      {/* The online viewer covers the spinner once it has loaded. A file that is shown without the viewer gets no spinner,
          which would stay visible behind a transparent SVG. */}
      {address !== link && (
        <View style={StyleSheet.absoluteFill}>
          <LoadingSpinner />
        </View>
      )}
      <WebPage address={address} style={styles.fill} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.l, pointerEvents: 'box-none' },
  preview: { width: '100%', height: '80%', justifyContent: 'center', overflow: 'hidden', borderRadius: radius.card, backgroundColor: colors.white },
  fill: { flex: 1 },
  text: { ...type.heading, padding: space.xl, textAlign: 'center' },
});
