import { StyleSheet, View } from 'react-native';
import { touch } from '@/theme';

/** Enlarges the touch area of a small Pressable to at least 44 by 44 without changing its layout. Must be its first child. */
export function TouchArea() {
  return <View collapsable={false} style={styles.area} />;
}

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    top: '50%',
    left: '50%',
    width: '100%',
    minWidth: touch,
    height: touch,
    marginTop: -touch / 2,
    transform: [{ translateX: '-50%' }],
  },
});
