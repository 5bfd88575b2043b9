import { StyleSheet, Text, View } from 'react-native';
import { space, type } from '@/theme';
import { FittedText } from './FittedText';
import { flexColumn, scaledLines } from './textScale';

type Props = {
  label: string;
  text?: string | number;
  /** Of the row's width, beside the others. */
  share?: number;
  /** A longer text is cut. */
  numberOfLines?: number;
};

/** What is known of a record, under its label: one of several in a row. */
export const Fact = ({ label, text = '', share = 1, numberOfLines }: Props) => (
  <View style={flexColumn(share)}>
    <Text style={type.small}>{label}</Text>
    <FittedText numberOfLines={numberOfLines && scaledLines(numberOfLines)} style={styles.text}>
      {String(text)}
    </FittedText>
  </View>
);

const styles = StyleSheet.create({ text: { ...type.label, marginRight: space.s } });
