import { StyleSheet, Text, View } from 'react-native';
import { useUploading } from '@/components/attachments/useUploading';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { Overlay } from '@/components/overlay/Overlay';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { type AnsweredList, changeAnswers } from '@/domain/tasks/answers';
import { allottedHours, type Booking, bookingOn, hoursToday } from '@/domain/tasks/hours';
import { editChecklist, editTimesheetTask, getTask, saveDailyLog } from '@/domain/tasks/requests';
import { percentOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { statusAfter } from '@/domain/tasks/work';
import { useUnsent } from '@/navigation/useLeaving';
import { useAction } from '@/services/loading';
import { readAnswer } from '@/services/requests';
import { type Sent, sentAs } from '@/services/saveId';
import { after } from '@/services/timing';
import { space, type } from '@/theme';
import { ChecklistAnswers } from '../components/ChecklistAnswers';
import { DoneSoFar } from '../components/DoneSoFar';
import { SliderComp } from '../components/SliderComp';
import { taskOrNone } from '../useTask';
import { MoreHoursSheet } from './MoreHoursSheet';

type Props = {
  isOpen: boolean;
  setIsOpen: (open: boolean) => void;
  draft: HoursDraft;
  setDraft: (change: HoursDraft | ((draft: HoursDraft) => HoursDraft)) => void;
  data: TaskRecord;
  /** Receives each stored part of an update, even if a later part fails. */
  onStored: (changes: Partial<TaskRecord>) => void;
  /** Reloads the task. */
  updateFunction: () => void;
  /** Called after the modal has closed. */
  successMsg: () => void;
};

/** The user's entries that are not stored yet. Missing fields are as in the task. */
type HoursDraft = {
  hours?: number;
  typedHours?: string;
  progress?: number;
  answered?: AnsweredList;
  log: string;
  sentLog?: Sent;
  /** The hours as last sent. Set while it is unknown whether the services have stored them. */
  booking?: Booking;
  /** Whether the hours are stored and only the log is missing. */
  isBooked?: boolean;
};

export const blankHours: HoursDraft = { log: '' };

export const isEntered = ({ hours, progress, answered, log }: HoursDraft) =>
  hours !== undefined || progress !== undefined || answered !== undefined || log !== '';

/** Books the day's hours on a task. */
export function TimesheetUpdateModal({ isOpen, setIsOpen, ...props }: Props) {
  const close = () => setIsOpen(false);
  const [isUploading, onUploading] = useUploading();
  const [send, sending] = useAction((update: () => Promise<void>) => update());
  const moreHours = useSheet();
  useUnsent(isEntered(props.draft) || isUploading, sending);
  return (
    <>
      <Overlay visible={isOpen} onDismiss={close}>
        <Screen title="Update Timesheet" onBack={close}>
          <Form {...props} isUploading={isUploading} onUploading={onUploading} send={send} sending={sending} onClose={close} onMoreHours={moreHours.open} />
        </Screen>
      </Overlay>
      <MoreHoursSheet control={moreHours} data={props.data} updateFunction={props.updateFunction} />
    </>
  );
}

type FormProps = Omit<Props, 'isOpen' | 'setIsOpen'> & {
  isUploading: boolean;
  onUploading: (running: boolean) => void;
  send: (update: () => Promise<void>) => Promise<void>;
  sending: boolean;
  onClose: () => void;
  onMoreHours: () => void;
};

function Form({ data, onStored, updateFunction, successMsg, draft, setDraft, onClose, onMoreHours, ...sends }: FormProps) {
  const { isUploading, onUploading, send, sending } = sends;
  const { hours, typedHours, log } = draft;
  const saved = percentOf(data);
  const progress = Math.max(draft.progress ?? 0, saved);
  const { checkList: stored = [] } = data;
  const change = (changes: Partial<HoursDraft>) => setDraft((latest) => ({ ...latest, ...changes }));

  const updateTaskHandler = async () => {
    const isBooking = Boolean(hours) || progress > saved;
    if (!isBooking && !draft.isBooked && !draft.answered && log === '') {
      alertLater(300, 'No Changes Made !!!', 'error');
      return;
    }
    const found = readAnswer(await getTask(data._id), taskOrNone);
    if (found.error) return notStored('Error while loading a timesheet : ', found.error);
    const latest = found.data;
    // A colleague has deleted the task: the reload shows that.
    if (!latest) return updateFunction();

    if (draft.answered) {
      const { data: checkList, error } = await editChecklist(data._id, draft.answered);
      if (error) return notStored('Error while storing the checklist of a timesheet : ', error);
      onStored({ checkList });
      change({ answered: undefined });
    }
    if (isBooking) {
      const booking = bookingOn(latest, hours, draft.booking);
      change({ booking });
      const percent = Math.max(progress, percentOf(latest));
      const status = statusAfter(latest.status, percent);
      const changes = { spentHours: booking.inAll, ...(status && { status }) };
      const { error } = await editTimesheetTask(data, { progress: percent, ...changes });
      if (error) return notStored('Error while booking hours : ', error);
      onStored({ progress: `${percent}%`, ...changes });
      change({ hours: undefined, typedHours: undefined, progress: undefined, booking: undefined, isBooked: true });
    }
    if (log !== '') {
      const sentLog = sentAs(log, draft.sentLog);
      change({ sentLog });
      const { error } = await saveDailyLog(data, log, progress, sentLog.saveId);
      if (error) return notStored('Error while storing a daily log : ', error);
    }
    setDraft(blankHours);
    onClose();
    updateFunction();
    after(300, successMsg);
  };

  return (
    <>
      <DoneSoFar label="Utilized" text={`${bookingOn(data, hours, draft.booking).inAll}/${allottedHours(data)} Hours`} />
      <FormScroll contentStyle={styles.form}>
        <View style={styles.field}>
          <Text style={type.label}>How many hours did you work on this task today?</Text>
          <TaskField
            label="Enter Hours"
            keyboardType="number-pad"
            maxLength={2}
            // "2.5" and "2,5" count as 2. The point or comma stays in the field, or the next digit would turn 2 into 25.
            value={typedHours ?? String(hours ?? '')}
            onChangeText={(text) => {
              const today = hoursToday(text, data);
              change({ hours: today, typedHours: [`${today}.`, `${today},`].includes(text) ? text : undefined });
            }}
          />
        </View>
        <View>
          <Text style={type.label}>Progress</Text>
          <SliderComp value={progress} minValue={saved} setValue={(percent) => change({ progress: percent })} />
        </View>
        <ChecklistAnswers
          checkList={draft.answered?.checkList ?? stored}
          onChange={(edit) => setDraft((latest) => ({ ...latest, answered: changeAnswers(latest.answered, stored, edit) }))}
          onUploading={onUploading}
        />
        <View style={styles.field}>
          <Text style={type.label}>Daily Logs</Text>
          <TaskField
            multiline
            label="How was your day? (Optional)"
            maxLength={200}
            value={log}
            onChangeText={(text) => change({ log: text })}
          />
        </View>
        <Button kind="outlined" icon="plus" label="Request more hours" style={styles.more} onPress={onMoreHours} />
      </FormScroll>
      <FormFoot label="Update" busy={sending} uploading={isUploading} onPress={() => void send(updateTaskHandler)} />
    </>
  );
}

const styles = StyleSheet.create({
  form: { gap: space.xl },
  field: { gap: space.s },
  more: { alignSelf: 'flex-start', minHeight: 44, borderRadius: 22 },
});
