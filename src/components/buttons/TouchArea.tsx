import { StyleSheet, View } from 'react-native';
import { touch } from '@/theme';

/** First child of a small Pressable: fingers find 44 by 44 around its middle, the layout stays as drawn. */
export function TouchArea() {
  return <View collapsable={false} style={styles.area} />;
}

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    top: '50%',
    left: '50%',
    width: touch,
    height: touch,
    marginTop: -touch / 2,
    marginLeft: -touch / 2,
  },
});
