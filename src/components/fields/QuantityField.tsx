import { type StyleProp, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native';
import { selectOnFocus } from '@/platform/selectOnFocus';
import { colors, fonts, radius, space, touch } from '@/theme';
import { useAmountText } from './useAmountText';

type CellProps = Omit<TextInputProps, 'style'> & { label: string; style?: StyleProp<TextStyle> };

/** A text field in a row whose columns have common headings: only screen readers get its label. */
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
  /** Returns whether the field takes a text. A refused text never appears in the field. */
  accepts?: (text: string) => boolean;
  onRefused?: () => void;
  /** How long the amount may be, without the commas that the user may type. */
  maxLength?: number;
  placeholder?: string;
  style?: StyleProp<TextStyle>;
};

/** A field for a number, which people may type with commas. */
export function QuantityField({ value, onChangeText, accepts = () => true, onRefused, maxLength = Infinity, ...field }: Props) {
  const text = useAmountText(value, (amount) => {
    if (amount.length > maxLength) return;
    if (accepts(amount)) onChangeText(amount);
    else onRefused?.();
  });
  return (
    <CellField
      placeholder="Enter Qty."
      keyboardType="decimal-pad"
      {...selectOnFocus}
      {...field}
      {...text}
    />
  );
}

/** Styles for components that stand among `QuantityField`s and should look like them. */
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
