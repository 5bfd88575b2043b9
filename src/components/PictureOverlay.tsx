import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Backdrop } from '@/components/overlay/Backdrop';
import { useEntrance } from '@/components/overlay/entrance';
import { Overlay } from '@/components/overlay/Overlay';
import { Picture } from '@/components/Picture';
import { useWorksOffline } from '@/navigation/offline';
import { useFocused } from '@/navigation/useFocused';
import { WebPage } from '@/platform/WebPage';
import { colors, radius, shadow, space } from '@/theme';

type Props = {
  /** The address of the picture; undefined closes the overlay. */
  uri: string | undefined;
  onClose: () => void;
  /** Shows the whole picture as large as the screen allows. By default the overlay shows a square section. */
  whole?: boolean;
};

/** Shows an item's picture enlarged over the dimmed screen. */
export const PictureOverlay = (props: Props) => (
  <Overlay visible={props.uri !== undefined} onDismiss={props.onClose}>
    <Enlarged {...props} />
  </Overlay>
);

function Enlarged({ uri, onClose, whole = false }: Props) {
  useWorksOffline(useFocused());
  const opacity = useEntrance();
  const { width, height } = useWindowDimensions();
  const size = whole ? { width, height: height * 0.7 } : { width: height / 3, height: height / 3, maxWidth: width * 0.9 };
  return (
    <>
      <Backdrop color="rgba(0,0,0,0.3)" opacity={opacity} onPress={onClose} />
      <Animated.View pointerEvents="box-none" style={[styles.place, { opacity }]}>
        {uri?.endsWith('.svg') ? (
          // On phones `Picture` can't draw an SVG, so show it as a web page.
          <WebPage address={uri} style={[styles.page, size]} />
        ) : (
          <Picture uri={uri} label="Enlarged picture" fit={whole ? 'contain' : 'cover'} style={[!whole && styles.picture, size]} />
        )}
        <IconButton icon="close" label="Close picture" color={colors.text} style={styles.close} onPress={onClose} />
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l },
  picture: { borderRadius: radius.card, boxShadow: shadow },
  page: { backgroundColor: colors.white },
  close: { backgroundColor: colors.white, boxShadow: shadow },
});
