import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DatePicker } from '@/components/fields/DatePicker';
import { space, type } from '@/theme';
import { FormButton } from './FormButton';

type Props = {
  /** "Start Date", "End Date". */
  name: string;
  /** What the button shows: the day in the form's own writing, or nothing before one is chosen. */
  text?: string;
  /** The day that the picker opens with. */
  value: Date | string;
  min?: Date | string;
  max?: Date | string;
  /** Whether the name stands above the button. */
  captioned?: boolean;
  onConfirm: (day: Date) => void;
};

const dateOf = (day: Date | string | undefined) => (day === undefined ? undefined : dayjs(day).toDate());

export function DayButton({ name, text, value, min, max, captioned = false, onConfirm }: Props) {
  const [open, setOpen] = useState(false);
  return (
    <View style={styles.place}>
      {captioned && <Text style={type.small}>{name}</Text>}
      <FormButton
        label={text ?? name}
        meaning={text && name}
        icon="calendar-month-outline"
        onPress={() => setOpen(true)}
      />
      <DatePicker
        visible={open}
        value={dateOf(value)}
        min={dateOf(min)}
        max={dateOf(max)}
        onCancel={() => setOpen(false)}
        onConfirm={(day) => {
          setOpen(false);
          onConfirm(day);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ place: { flexGrow: 1, flexShrink: 1, gap: space.xs } });
