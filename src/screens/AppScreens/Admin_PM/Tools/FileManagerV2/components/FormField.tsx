import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { CustomMaterialInput } from '@/components/fields/CustomMaterialInput';
import { useMissingMark } from '@/components/fields/form';
import { DayPicker } from '@/components/fields/PickerFields';
import { Icon } from '@/components/Icon';
import { wrapIfLargeText } from '@/components/textScale';
import { formatDate } from '@/services/dates';
import { colors, radius, space, type } from '@/theme';

const red = { labelColor: colors.error, borderColor: colors.error };

type FieldProps = ComponentProps<typeof CustomMaterialInput> & { /** Whether a required field is empty. Not set for optional fields. */ missing?: boolean };

/** A text field of a form. With `onPressIn` and `editable={false}` a press opens a picker instead of the keyboard. */
export function FormField({ missing, ...field }: FieldProps) {
  const { place, marked } = useMissingMark(field.label, missing);
  return (
    <View ref={place} style={styles.field}>
      <CustomMaterialInput required={missing !== undefined} {...field} {...(marked && red)} />
      {marked && <IsRequired />}
    </View>
  );
}

export const DueDateField = ({ value, onPick }: { value: Date; onPick: (day: Date) => void }) => (
  <DayPicker value={value} min="today" onPick={onPick}>
    {(open) => <FormField required label="Due Date" value={formatDate(value, 'DD MMM YY')} editable={false} onPressIn={open} />}
  </DayPicker>
);

const IsRequired = () => (
  <View style={styles.required}>
    <Icon name="alert-circle-outline" size={16} color={colors.error} />
    <Text style={styles.text}>This is a required field</Text>
  </View>
);

type PartProps = {
  title: string;
  count: number;
  /** Text of the button that shows while `count` is 0. */
  add: string;
  hint?: string;
  /** Text of the link beside the title that replaces the button after the first file. */
  more: string;
  onAdd: () => void;
  /** The added files. */
  children: ReactNode;
};

/** The part of a form to which the user adds files. At least one is required. */
export function FilesPart({ title, count, add, hint, more, onAdd, children }: PartProps) {
  const { place, marked } = useMissingMark(title, count === 0);
  return (
    <View ref={place} style={styles.part}>
      <View style={styles.head}>
        <Text style={[styles.title, marked && styles.marked]}>
          {title}
          <Text style={styles.marked}> *</Text>
        </Text>
        {count > 0 && <Button kind="text" label={more} style={styles.more} onPress={onAdd} />}
      </View>
      {count > 0 ? (
        <View style={styles.added}>{children}</View>
      ) : (
        <View style={[styles.box, marked && styles.markedBox]}>
          {hint !== undefined && <Text style={styles.hint}>{hint}</Text>}
          <Button kind="outlined" label={add} style={marked && styles.markedBox} onPress={onAdd} />
        </View>
      )}
      {marked && <IsRequired />}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: space.xs, paddingTop: space.s },
  required: { flexDirection: 'row', alignItems: 'center', gap: space.xs, paddingHorizontal: space.s },
  text: { ...type.small, color: colors.error },
  part: { gap: space.s },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 48, ...wrapIfLargeText() },
  title: { ...type.label, flexShrink: 1 },
  // Aligns the end of the link's text with the end of the fields.
  more: { marginRight: -space.l },
  marked: { color: colors.error },
  added: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  box: {
    alignItems: 'center',
    gap: space.s,
    padding: space.l,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.outline,
    borderRadius: radius.card,
  },
  markedBox: { borderColor: colors.error },
  hint: { ...type.small, textAlign: 'center' },
});
