import { StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { Icon } from '@/components/Icon';
import { colors, radius, space, type } from '@/theme';

/** A note above a list that tells the user what they can't do here. */
export const Notice = ({ text }: { text: string }) => (
  <View style={styles.notice}>
    <Icon name="information-outline" color={accent().ink} />
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    marginHorizontal: space.m,
    marginTop: space.xs,
    marginBottom: space.m,
    padding: space.m,
    borderRadius: radius.card,
    backgroundColor: colors.surface,
  },
  text: { ...type.body, flex: 1 },
});
