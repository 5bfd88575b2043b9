import { StyleSheet, Text, View } from 'react-native';
import { colors, fonts, radius, space } from '@/theme';

/** Shows that the task is for a project. The switch is disabled: tasks for leads are created elsewhere. */
export const SwitchSelectButton = () => (
  <View role="radiogroup" aria-disabled style={styles.box}>
    {['Project', 'Leads'].map((name, at) => (
      <View key={name} role="radio" aria-checked={at === 0} aria-disabled style={[styles.option, at === 0 && styles.selected]}>
        <Text style={[styles.text, at === 0 && styles.selectedText]}>{name}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    height: 45,
    padding: 2,
    borderWidth: 1,
    borderColor: colors.primary,
    borderRadius: radius.pill,
  },
  option: { justifyContent: 'center', paddingHorizontal: space.m, borderRadius: radius.pill },
  selected: { backgroundColor: colors.primary },
  text: { fontFamily: fonts.medium, fontSize: 12, color: colors.primary },
  selectedText: { color: colors.white },
});
