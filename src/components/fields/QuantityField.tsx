import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native';
import { typedAmount } from '@/services/inputChecks';
import { colors, fonts, radius, space, touch } from '@/theme';

type CellProps = Omit<TextInputProps, 'style'> & { label: string; style?: StyleProp<TextStyle> };

/** A field among others in one row, under their common headings. */
export const CellField = ({ label, style, ...input }: CellProps) => (
  <TextInput
    accessibilityLabel={label}
    placeholderTextColor={colors.textFaint}
    {...input}
    style={[quantityCell.box, quantityCell.text, input.editable === false && quantityCell.fixed, style]}
  />
);

type Props = {
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  /** What it doesn't take never gets into the field. */
  accepts?: (text: string) => boolean;
  onRefused?: () => void;
  maxLength?: number;
  placeholder?: string;
  style?: StyleProp<TextStyle>;
};

/** Takes a number, also one with commas between its digits. */
export const QuantityField = ({ onChangeText, accepts = () => true, onRefused, ...field }: Props) => (
  <CellField
    placeholder="Enter Qty."
    keyboardType="decimal-pad"
    // A "0" that stands there gives way to what is typed.
    selectTextOnFocus
    {...field}
    onChangeText={(text) => {
      const amount = typedAmount(text);
      if (amount === undefined) return;
      if (accepts(amount)) onChangeText(amount);
      else onRefused?.();
    }}
  />
);

/** For what stands among such fields. */
export const quantityCell = StyleSheet.create({
  box: {
    minHeight: touch,
    justifyContent: 'center',
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
    backgroundColor: colors.white,
  },
  text: { minWidth: 0, paddingVertical: 0, fontFamily: fonts.regular, fontSize: 14, color: colors.text },
  fixed: { borderColor: colors.quiet, backgroundColor: colors.quiet },
});
