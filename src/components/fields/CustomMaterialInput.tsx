import { Pressable, StyleSheet, Text, TextInput, type TextStyle, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { colors, fonts, radius, space } from '@/theme';
import { BorderLabel } from './BorderLabel';

type Props = {
  value: string;
  setValue?: (text: string) => void;
  placeholder?: string;
  placeholderTextColor?: string;
  label: string;
  labelColor?: string;
  color?: string;
  fontSize?: number;
  fontWeight?: TextStyle['fontWeight'];
  borderColor?: string;
  backgroundColor?: string;
  multiline?: boolean;
  editable?: boolean;
  height?: number;
  required?: boolean;
  /** Called when the field is pressed. With `editable` false the field is a select box: open its picker here. */
  onPressIn?: () => void;
  maxLength?: number;
};

export function CustomMaterialInput(props: Props) {
  const { value, label, placeholder, placeholderTextColor = colors.textFaint, multiline, onPressIn } = props;
  const { color = colors.text, fontSize = 14, fontWeight, height = 48 } = props;
  const { labelColor = colors.textSoft, borderColor = colors.outline, backgroundColor = colors.white } = props;
  // The app has a separate font for each weight, so `fontWeight` itself is never passed on.
  const fontFamily = fontWeight === 'bold' || Number(fontWeight) >= 500 ? fonts.medium : fonts.regular;
  const text = [styles.text, multiline && styles.fromTop, { color, fontSize, fontFamily }];
  const box = [styles.box, { borderColor, backgroundColor }];
  const borderLabel = <BorderLabel text={label} required={props.required} style={{ color: labelColor, backgroundColor }} />;

  if (props.editable === false) {
    return (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${label} ${value || (placeholder ?? '')}`}
        disabled={!onPressIn}
        // Not the Pressable's `onPressIn`: quick clicks and screen readers don't fire it, and the start of a scroll does.
        onPress={onPressIn}
        style={[box, styles.select, { height: height + 2 * BORDER }, multiline && styles.topped]}
      >
        {borderLabel}
        <Text numberOfLines={multiline ? undefined : 1} style={[text, styles.chosen, !value && { color: placeholderTextColor }]}>
          {value || placeholder}
        </Text>
        {onPressIn && <Icon name="chevron-down" size={20} />}
      </Pressable>
    );
  }
  return (
    // In browsers a TextInput never fires `onPressIn`. So the box around it listens, without taking the touch.
    <View
      style={box}
      onStartShouldSetResponderCapture={() => {
        onPressIn?.();
        return false;
      }}
    >
      {borderLabel}
      <TextInput
        accessibilityLabel={label}
        maxLength={props.maxLength}
        multiline={multiline}
        placeholder={placeholder}
        placeholderTextColor={placeholderTextColor}
        style={[text, { minHeight: height, maxHeight: height }]}
        value={value}
        onChangeText={props.setValue}
      />
    </View>
  );
}

const BORDER = 1;

const styles = StyleSheet.create({
  box: { borderWidth: BORDER, borderRadius: radius.field },
  select: { flexDirection: 'row', alignItems: 'center', paddingRight: space.m },
  chosen: { flex: 1 },
  text: {
    paddingHorizontal: space.m,
    paddingVertical: 0,
    textAlignVertical: 'center',
  },
  topped: { alignItems: 'flex-start' },
  fromTop: { paddingVertical: space.m, textAlignVertical: 'top' },
});
