import { StyleSheet, View } from 'react-native';
import { touch } from '@/theme';

/** First child of a small Pressable: fingers find it 44 by 44 and no narrower than drawn, the layout stays. */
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
