import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Backdrop } from '@/components/overlay/Backdrop';
import { useEntrance } from '@/components/overlay/entrance';
import { Overlay } from '@/components/overlay/Overlay';
import { Picture } from '@/components/Picture';
import { colors, radius, shadow, space } from '@/theme';

type Props = { /** Without one nothing shows. */ uri: string | undefined; onClose: () => void };

/** An item's picture, enlarged over the dimmed screen. */
export const PictureOverlay = ({ uri, onClose }: Props) => (
  <Overlay visible={uri !== undefined} onDismiss={onClose}>
    <Enlarged uri={uri} onClose={onClose} />
  </Overlay>
);

function Enlarged({ uri, onClose }: Props) {
  const opacity = useEntrance();
  const size = useWindowDimensions().height / 3;
  return (
    <>
      <Backdrop color="rgba(0,0,0,0.3)" opacity={opacity} onPress={onClose} />
      <Animated.View pointerEvents="box-none" style={[styles.place, { opacity }]}>
        <Picture uri={uri} label="Enlarged picture" style={[styles.picture, { width: size, height: size }]} />
        <IconButton icon="close" label="Close picture" color={colors.text} style={styles.close} onPress={onClose} />
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l },
  picture: { maxWidth: '90%', borderRadius: radius.card, boxShadow: shadow },
  close: { backgroundColor: colors.white, boxShadow: shadow },
});
