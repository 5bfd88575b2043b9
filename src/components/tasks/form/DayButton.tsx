import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DatePicker } from '@/components/fields/DatePicker';
import { momentOf } from '@/services/dates';
import { FormButton } from './FormButton';

type Props = {
  /** The name of the date, such as "Start Date". */
  name: string;
  /** The selected day in the form's own format; empty until the user picks one. */
  text?: string;
  /** The day that the picker shows first. Default: today. */
  value?: Date | string;
  min?: Date | string;
  /** The user can't pick a day before today. */
  fromToday?: boolean;
  max?: Date | string;
  missing?: boolean;
  disabled?: boolean;
  onConfirm: (day: Date) => void;
};

export function DayButton({ name, text, value, min, fromToday = false, max, missing, disabled, onConfirm }: Props) {
  // When the user opened the picker, which decides what "today" is. Undefined while the picker is closed.
  const [opened, setOpened] = useState<Date>();
  const close = () => setOpened(undefined);
  const first = fromToday && opened && !dayjs(min ?? opened).isAfter(opened) ? opened : min;
  return (
    <View style={styles.place}>
      <FormButton
        label={text ?? name}
        meaning={text && name}
        icon="calendar-month-outline"
        missing={missing}
        disabled={disabled}
        onPress={() => setOpened(new Date())}
      />
      <DatePicker
        visible={opened !== undefined}
        value={momentOf(value)}
        min={momentOf(first)}
        max={momentOf(max)}
        onCancel={close}
        onConfirm={(day) => {
          close();
          onConfirm(day);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ place: { flexGrow: 1, flexShrink: 1 } });
