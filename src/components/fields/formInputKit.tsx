import dayjs from 'dayjs';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, TextInput, type TextInputProps, type TextStyle, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { textScale } from '@/components/textScale';
import { readWhole } from '@/services/inputChecks';
import { colors, fonts, radius, space, type } from '@/theme';
import { BorderLabel } from './BorderLabel';
import { DayPicker } from './PickerFields';
import { useAmountText } from './useAmountText';

// Fields whose label moves from inside the box onto its border.

type FloatingProps = {
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  maxLength?: number;
};
type Grounds = { backgroundColor?: string; labelBackgroundColor?: string };
type FocusCalls = { onFocus?: () => void; onBlur?: () => void };
type Heights = { minHeight?: number; maxHeight?: number };

type FloatingBase = FloatingProps & Grounds & FocusCalls & Heights & { multiline?: boolean; prefix?: string };

function FloatingLabelField(props: FloatingBase) {
  const { label, value, backgroundColor, labelBackgroundColor = colors.white, minHeight, maxHeight, multiline, prefix } = props;
  const [focused, setFocused] = useState(false);
  const fixedLabel = prefix !== undefined;
  const heights: ViewStyle = multiline ? { minHeight, maxHeight } : styles.oneLine;
  return (
    <View style={[styles.floatingBox, heights, { backgroundColor }]}>
      {(fixedLabel || focused || value !== '') && (
        <BorderLabel text={label} style={[styles.floatingLabel, { backgroundColor: labelBackgroundColor }]} />
      )}
      {fixedLabel && <Text numberOfLines={1} style={styles.prefix}>{prefix}</Text>}
      <TextInput
        accessibilityLabel={label}
        maxLength={props.maxLength}
        multiline={multiline}
        placeholder={fixedLabel ? undefined : label}
        placeholderTextColor={focused ? 'transparent' : colors.text}
        style={[styles.floatingText, heights, multiline && styles.manyLines, fixedLabel && styles.afterPrefix]}
        value={value}
        onBlur={() => {
          setFocused(false);
          props.onBlur?.();
        }}
        onChangeText={props.onChangeText}
        onFocus={() => {
          setFocused(true);
          props.onFocus?.();
        }}
      />
    </View>
  );
}

export const MaterialTextInput = (props: FloatingProps) => <FloatingLabelField {...props} />;

export const MaterialTextInput2 = (props: FloatingProps & Grounds & FocusCalls) => <FloatingLabelField {...props} />;

export const MaterialTextInput3 = (props: FloatingProps & Grounds & Heights) => <FloatingLabelField {...props} multiline />;

export const MaterialTextInputWithPrefix = (props: FloatingProps & { prefix: string }) => <FloatingLabelField {...props} />;

// Boxes with a caption above them.

type CaptionProps = { label: string; value: string };
type BoxProps = CaptionProps & { setValue: (text: string) => void; placeholderText?: string };

type BoxBase = CaptionProps & {
  setValue?: (text: string) => void;
  onBlur?: () => void;
  placeholderText?: string;
  maxLength?: number;
  multiline?: boolean;
  keyboardType?: TextInputProps['keyboardType'];
  caption?: TextStyle;
  field?: TextStyle;
  dot?: boolean;
  /** The colour of the caption and the border while the field is focused. */
  accent?: string;
};

function CaptionedBox({ label, value, setValue, accent = colors.primary, ...look }: BoxBase) {
  const [focused, setFocused] = useState(false);
  const readOnly = setValue === undefined;
  const input: TextInputProps = look.multiline && focused ? { textAlignVertical: 'top' } : { textAlignVertical: 'center' };
  return (
    <View style={styles.captioned}>
      <View style={styles.captionRow}>
        {look.dot && <View style={styles.dot} />}
        <Text style={[styles.caption, look.caption, focused && { color: accent }]}>{label}</Text>
      </View>
      <TextInput
        {...input}
        accessibilityLabel={label}
        editable={!readOnly}
        keyboardType={look.keyboardType}
        maxLength={look.maxLength}
        multiline={look.multiline}
        placeholder={look.placeholderText}
        placeholderTextColor={colors.lightGrey}
        style={[styles.box, look.field, focused && [styles.boxFocused, { borderColor: accent }]]}
        value={value}
        onBlur={() => {
          setFocused(false);
          look.onBlur?.();
        }}
        onChangeText={setValue}
        onFocus={() => setFocused(!readOnly)}
      />
    </View>
  );
}

export const InputBox1 = (props: BoxProps & { maxLength?: number }) => <CaptionedBox {...props} />;

export const InputBox2 = (props: BoxProps) => (
  <CaptionedBox {...props} caption={styles.smallCaption} field={styles.smallText} />
);

export const InputBox3 = (props: BoxProps) => (
  <CaptionedBox {...props} caption={styles.smallCaption} field={styles.smallText} dot />
);

export const InputBox4 = (props: BoxProps & { multiline?: boolean }) => (
  <CaptionedBox {...props} field={styles.growing} accent={colors.client} />
);

export function InputDaysBox({ value, setValue, ...box }: BoxProps) {
  const { onChangeText, ...text } = useAmountText(value, setValue, readWhole);
  return <CaptionedBox {...box} {...text} setValue={onChangeText} keyboardType="number-pad" maxLength={3} />;
}

export const FixedInputBox = (props: CaptionProps) => <CaptionedBox {...props} />;

// Boxes that show a day and open the date picker.

type DateProps = {
  label: string;
  value: Date | string | number | undefined;
  setValue: (date: Date) => void;
  minDate?: Date;
};

function DateBox({ label, value, setValue, minDate, maxDate }: DateProps & { maxDate?: Date }) {
  const shown = value ? dayjs(value).format('DD/MM/YYYY') : '';
  return (
    <View style={styles.captioned}>
      <Text style={styles.caption}>{label}</Text>
      <DayPicker value={undefined} min={minDate} max={maxDate} onPick={(day) => setValue(new Date(day))}>
        {(open) => (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${label} ${shown || 'Select Date'}`}
            style={[styles.box, styles.dateBox]}
            onPress={open}
          >
            <Text numberOfLines={1} style={[styles.date, !shown && styles.noDate]}>
              {shown || 'Select Date'}
            </Text>
            <Icon name="calendar-month-outline" size={20} color={colors.primary} />
          </Pressable>
        )}
      </DayPicker>
    </View>
  );
}

/**
 * A task ends at the end of its last day. So a field labelled "END DATE" calls `setValue` a second time, with the end of
 * the picked day.
 */
export const InputDateBox1 = ({ setValue, ...props }: DateProps) => (
  <DateBox
    {...props}
    setValue={(date) => {
      setValue(date);
      if (props.label === 'END DATE') setValue(new Date(new Date(date).setHours(23, 59, 59, 59)));
    }}
  />
);

export const InputDateBox2 = (props: DateProps & { maxDate?: Date }) => <DateBox {...props} />;

const HEIGHT = 45 * textScale();

const styles = StyleSheet.create({
  floatingBox: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: colors.lightGrey,
    borderRadius: radius.field,
  },
  oneLine: { height: HEIGHT },
  floatingLabel: { fontSize: 10, lineHeight: 14, top: -7 },
  prefix: { flexShrink: 0, paddingLeft: space.m, fontFamily: fonts.regular, fontSize: 12, color: colors.text },
  floatingText: {
    flex: 1,
    minWidth: 0,
    paddingHorizontal: space.m,
    paddingVertical: 0,
    fontFamily: fonts.regular,
    fontSize: 14,
    color: colors.text,
  },
  manyLines: { paddingVertical: space.m, textAlignVertical: 'top' },
  afterPrefix: { paddingLeft: space.xs },
  captioned: { gap: space.xs },
  captionRow: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: '#008000' },
  caption: { ...type.label, color: '#8E8E8E' },
  smallCaption: { fontFamily: fonts.bold, fontSize: 10, lineHeight: 16 },
  box: {
    height: HEIGHT,
    paddingHorizontal: space.m,
    paddingVertical: 0,
    borderWidth: 1,
    borderColor: colors.grey,
    borderRadius: 5,
    fontFamily: fonts.regular,
    fontSize: 14,
    color: colors.text,
  },
  boxFocused: { borderWidth: 2, paddingHorizontal: space.m - 1 },
  smallText: { fontSize: 12, backgroundColor: colors.white },
  growing: { height: 'auto', minHeight: 50, paddingVertical: space.m },
  // Narrow enough for two date boxes beside a third box.
  dateBox: { flexDirection: 'row', alignItems: 'center', gap: space.xs, paddingHorizontal: space.s },
  date: { ...type.body, flex: 1 },
  noDate: { color: colors.textFaint },
});
