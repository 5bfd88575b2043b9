import { StyleSheet, Text, View } from 'react-native';
import { type } from '@/theme';

type Props = { label: string; value?: string | number };

/** One of a few facts side by side. */
export const Figure = ({ label, value = '' }: Props) => (
  <View style={styles.figure}>
    <Text style={type.small}>{label}</Text>
    <Text numberOfLines={1} style={type.label}>
      {value}
    </Text>
  </View>
);

const styles = StyleSheet.create({ figure: { flex: 1, minWidth: 0 } });
