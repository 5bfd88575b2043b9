import { StyleSheet, Text, View } from 'react-native';
import { colors, space, type } from '@/theme';

const changes = ['Bug Fixes!!'];

/** Lists what is new in this version. No screen shows it. */
export function UpdateLogs() {
  return (
    <View style={styles.panel}>
      <Text accessibilityRole="header" style={styles.heading}>
        Change Log
      </Text>
      {changes.map((change) => (
        <View key={change} style={styles.change}>
          <View style={styles.dot} />
          <Text style={type.body}>{change}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: space.s },
  heading: { ...type.heading, textDecorationLine: 'underline' },
  change: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.text },
});
