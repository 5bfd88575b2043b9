import { StyleSheet, Text, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { space, type } from '@/theme';

type Props = { label: string; text: string; /** Of the row's width, beside the others. */ share?: number };

/** One of several in a row, under its label. */
export const Fact = ({ label, text, share = 1 }: Props) => (
  <View style={{ flex: share }}>
    <Text style={type.small}>{label}</Text>
    <FittedText style={styles.text}>{text}</FittedText>
  </View>
);

/** The first column holds amounts in millions on a small phone, too. */
export const shares = { amount: 1.25, date: 1.1, rest: 2.1 } as const;

const styles = StyleSheet.create({ text: { ...type.label, marginRight: space.s } });
