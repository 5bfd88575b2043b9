import { StyleSheet, Text, View } from 'react-native';
import { DayButton } from '@/components/tasks/form/DayButton';
import { FormRow } from '@/components/tasks/form/FormButton';
import { UnseenText } from '@/components/UnseenText';
import { calculateNumberOfDays, convertDateToDayMonthYear } from '@/services/dates';
import { colors, radius, touch, type } from '@/theme';

type Day = Date | string;

type Props = {
  start: Day;
  end: Day;
  /** The earliest end that the user can pick. Days before today are never offered. */
  firstEnd: Day;
  /** The user can't change a day that has already come. */
  startFixed?: boolean;
  endFixed?: boolean;
  onStart: (day: Date) => void;
  onEnd: (day: Date) => void;
};

/** Edits the planned start and end of a task, and shows the number of days between them. */
export const PlannedDays = ({ start, end, firstEnd, startFixed, endFixed, onStart, onEnd }: Props) => (
  <FormRow>
    <DayButton
      name="Start Date"
      text={convertDateToDayMonthYear(start)}
      value={start}
      fromToday
      disabled={startFixed}
      onConfirm={onStart}
    />
    <DayButton
      name="End Date"
      text={convertDateToDayMonthYear(end)}
      value={end}
      min={firstEnd}
      fromToday
      disabled={endFixed}
      onConfirm={onEnd}
    />
    <View accessible style={styles.days}>
      <UnseenText>No. of Days</UnseenText>
      <Text style={type.body}>{calculateNumberOfDays(start, end)}</Text>
    </View>
  </FormRow>
);

const styles = StyleSheet.create({
  days: {
    minWidth: touch,
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.field,
    backgroundColor: colors.surface,
  },
});
