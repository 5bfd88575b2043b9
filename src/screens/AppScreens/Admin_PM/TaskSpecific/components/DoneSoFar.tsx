import { StyleSheet, Text, View } from 'react-native';
import { colors, radius, space, tagColors, type } from '@/theme';

/** Banner above the form for an update. It includes what the user is entering. */
export const DoneSoFar = ({ label, text }: { label: string; text: string }) => (
  <View style={styles.banner}>
    <Text style={type.label}>{label}</Text>
    <Text style={styles.done}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.m,
    marginHorizontal: space.l,
    padding: space.m,
    borderRadius: radius.card,
    backgroundColor: tagColors.green.backgroundColor,
  },
  done: { ...type.heading, color: colors.success },
});
