import dayjs from 'dayjs';
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { CheckPicture } from '@/components/CheckPicture';
import { Chips } from '@/components/Chips';
import { alertLater } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { DayPicker } from '@/components/fields/PickerFields';
import { TaskField } from '@/components/fields/TaskField';
import { Icon } from '@/components/Icon';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { wrapIfLargeText } from '@/components/textScale';
import { oneDayEarlier } from '@/domain/tasks/resuming';
import { plannedDays } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { useUnsent } from '@/navigation/useLeaving';
import { formatDate } from '@/services/dates';
import { useAction } from '@/services/loading';
import { useLater } from '@/services/timing';
import { colors, radius, space, touch, type } from '@/theme';

export type HoldChanges = Pick<TaskRecord, 'holdTask' | 'holdReason' | 'holdReasonNote' | 'endDate'> & { resumeTask?: boolean };

type Props = {
  sheetRef: SheetControl;
  data: TaskRecord;
  /** Stores the changes. Returns whether that succeeded. */
  save: (changes: HoldChanges) => Promise<boolean>;
  /** Called after a success, once the sheet has closed. */
  next: () => void;
};

type FormProps = { data: TaskRecord; busy: boolean; onSubmit: (changes: HoldChanges) => void; onCancel: () => void };

/** State of a sheet that stores its form, shows the success for a second and closes. */
function useClosingForm({ sheetRef, save, next }: Props) {
  const later = useLater();
  const [done, setDone] = useState(false);
  const [submit, busy] = useAction(async (changes: HoldChanges) => {
    if (!(await save(changes))) return;
    setDone(true);
    later(1000, () => sheetRef.close(next));
  });
  return { done, reset: () => setDone(false), submit: (changes: HoldChanges) => void submit(changes), busy };
}

type StepProps = Props & { success: string; draw: (form: FormProps) => ReactNode };

function StepSheet({ success, draw, ...props }: StepProps) {
  const { sheetRef, data } = props;
  const { done, reset, submit, busy } = useClosingForm(props);
  return (
    <Sheet control={sheetRef} onClosed={reset}>
      {done ? (
        <View accessibilityLiveRegion="polite" style={styles.done}>
          <CheckPicture />
          <Text style={type.heading}>{success}</Text>
        </View>
      ) : (
        draw({ data, busy, onSubmit: submit, onCancel: () => sheetRef.close() })
      )}
    </Sheet>
  );
}

const noHold = { side: 0, reason: '' };

/** Puts a task on hold. The entered reason stays until it is sent, even while the sheet is closed. */
export function HoldTaskSheet({ save, ...props }: Props) {
  const [hold, setHold] = useState(noHold);
  const [sending, setSending] = useState(false);
  useUnsent(hold.reason !== '', sending);
  const store = async (changes: HoldChanges) => {
    setSending(true);
    const isStored = await save(changes);
    setSending(false);
    if (isStored) setHold(noHold);
    return isStored;
  };
  return (
    <StepSheet
      {...props}
      save={store}
      success="Task Hold Successfully"
      draw={(form) => <HoldForm {...form} hold={hold} setHold={setHold} />}
    />
  );
}

export const ResumeTaskSheet = (props: Props) => (
  <StepSheet {...props} success="Task Resumed Successfully" draw={(form) => <ResumeForm {...form} />} />
);

const sides = [{ name: 'Internal' }, { name: 'Client' }] as const;

type HoldProps = FormProps & { hold: typeof noHold; setHold: (hold: typeof noHold) => void };

function HoldForm({ hold, setHold, busy, onSubmit, onCancel }: HoldProps) {
  const { side, reason } = hold;
  const form = useForm();
  const holdTaskSubmit = () => {
    if (!form.check()) alertLater(300, 'Please Give Reason For Hold!', 'error');
    else onSubmit({ holdTask: true, holdReasonNote: reason, holdReason: `${sides[side].name} Hold` });
  };
  return (
    <FormScroll form={form}>
      <View style={styles.row}>
        <Icon name="alert-circle-outline" color={colors.late} />
        <Text accessibilityRole="header" style={type.heading}>
          Hold Task
        </Text>
      </View>
      <View style={[styles.row, wrapIfLargeText()]}>
        <Text style={type.body}>Hold From :</Text>
        <Chips chipsArr={sides} selectedIndex={side} setSelectedIndex={(at) => setHold({ ...hold, side: at })} />
      </View>
      <TaskField
        multiline
        label="Reason for hold:"
        placeholder="Enter Reason"
        value={reason}
        missing={reason === ''}
        onChangeText={(text) => setHold({ ...hold, reason: text })}
      />
      <Buttons label="Hold Task" busy={busy} onPress={holdTaskSubmit} onCancel={onCancel} />
    </FormScroll>
  );
}

function ResumeForm({ data, busy, onSubmit, onCancel }: FormProps) {
  const [end, setEnd] = useState(() => dayjs(plannedDays(data).end).startOf('day').toDate());
  const resumeTaskSubmit = () =>
    onSubmit({ resumeTask: true, endDate: end.toISOString(), holdTask: false, holdReasonNote: '', holdReason: '' });
  return (
    <FormScroll>
      <Text accessibilityRole="header" style={type.heading}>
        Resume task
      </Text>
      <Text style={type.body}>Select the end date to resume task</Text>
      <View style={styles.day}>
        <IconButton icon="chevron-left" label="One day earlier" onPress={() => setEnd(oneDayEarlier(end, new Date()))} />
        <DayPicker value={end} min="today" onPick={setEnd}>
          {(open) => (
            <Pressable accessibilityRole="button" accessibilityLabel={`End date: ${formatDate(end, 'DD/MM/YY')}`} style={styles.date} onPress={open}>
              <Icon name="calendar-month-outline" size={20} color={colors.primary} />
              <Text style={type.heading}>{formatDate(end, 'DD/MM/YY')}</Text>
            </Pressable>
          )}
        </DayPicker>
        <IconButton icon="chevron-right" label="One day later" onPress={() => setEnd(dayjs(end).add(1, 'day').toDate())} />
      </View>
      <Buttons label="Resume" busy={busy} onPress={resumeTaskSubmit} onCancel={onCancel} />
    </FormScroll>
  );
}

type ButtonsProps = { label: string; busy: boolean; onPress: () => void; onCancel: () => void };

const Buttons = ({ label, busy, onPress, onCancel }: ButtonsProps) => (
  <View style={styles.row}>
    <Button kind="outlined" label="Cancel" disabled={busy} style={styles.half} onPress={onCancel} />
    <Button label={label} busy={busy} style={styles.half} onPress={onPress} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  half: { flex: 1 },
  day: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: radius.field,
  },
  date: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch, paddingHorizontal: space.l },
  done: { alignItems: 'center', gap: space.l, padding: space.xxl },
});
