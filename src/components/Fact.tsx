import { StyleSheet, Text, View } from 'react-native';
import { space, type } from '@/theme';
import { FittedText } from './FittedText';
import { flexColumn, scaledLines, textScale } from './textScale';

type Props = {
  label: string;
  text?: string | number;
  /** The share of the row's width, as a flex value. */
  share?: number;
  /** The text is cut off after this many lines. */
  numberOfLines?: number;
};

const isEnlarged = textScale() > 1;
// Only enlarged text needs the slower `FittedText`: in normal size every label fits.
const Label = isEnlarged ? FittedText : Text;

/** One value of a record under its label. Several stand side by side in a row. */
export const Fact = ({ label, text = '', share = 1, numberOfLines }: Props) => (
  <View style={flexColumn(share, String(text))}>
    <Label style={styles.label}>{label}</Label>
    <FittedText numberOfLines={numberOfLines && scaledLines(numberOfLines)} style={styles.text}>
      {String(text)}
    </FittedText>
  </View>
);

const styles = StyleSheet.create({
  label: { ...type.small, marginRight: isEnlarged ? space.s : 0 },
  text: { ...type.label, marginRight: space.s },
});
