import { StyleSheet, Text, View } from 'react-native';
import { space, type } from '@/theme';

/** One of several in a row, under its label. */
export const Fact = ({ label, text, wide = false }: { label: string; text: string; wide?: boolean }) => (
  <View style={wide ? styles.wide : styles.fact}>
    <Text style={type.small}>{label}</Text>
    <Text style={type.label}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({ fact: { flex: 1, paddingRight: space.s }, wide: { flex: 2 } });
