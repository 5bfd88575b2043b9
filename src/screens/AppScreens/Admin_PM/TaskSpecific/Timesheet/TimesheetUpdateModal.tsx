import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { Overlay } from '@/components/overlay/Overlay';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { ChecklistAnswers } from '@/components/tasks/ChecklistAnswers';
import { SliderComp } from '@/components/tasks/SliderComp';
import { TaskField } from '@/components/tasks/TaskField';
import { allottedHours, hoursInAll, hoursToday } from '@/domain/tasks/hours';
import { editChecklist, editTimesheetTask, saveDailyLog } from '@/domain/tasks/requests';
import { percentOf } from '@/domain/tasks/standing';
import type { ChecklistEntry, TaskRecord } from '@/domain/tasks/types';
import { statusAfter } from '@/domain/tasks/work';
import { useAction } from '@/services/loading';
import { after } from '@/services/timing';
import { colors, space, type } from '@/theme';
import { MoreHoursSheet } from './MoreHoursSheet';

type Props = {
  isOpen: boolean;
  setIsOpen: (open: boolean) => void;
  data: TaskRecord;
  /** Something is stored: loads the task again. */
  updateFunction: () => void;
  /** Follows when this has closed. */
  successMsg: () => void;
};

/** What was entered; the rest is as in the task. */
type Draft = { hours?: number; progress?: number; checkList?: ChecklistEntry[]; log: string };

const blank: Draft = { log: '' };

/** Books the day's hours on a task. What was entered stays until it is stored, also while this is closed. */
export function TimesheetUpdateModal({ isOpen, setIsOpen, ...props }: Props) {
  const [draft, setDraft] = useState(blank);
  const close = () => setIsOpen(false);
  return (
    <Overlay visible={isOpen} onDismiss={close}>
      <Screen title="Update Timesheet" onBack={close}>
        <Form {...props} draft={draft} setDraft={setDraft} onClose={close} />
      </Screen>
    </Overlay>
  );
}

type FormProps = Pick<Props, 'data' | 'updateFunction' | 'successMsg'> & {
  draft: Draft;
  setDraft: (change: Draft | ((draft: Draft) => Draft)) => void;
  onClose: () => void;
};

function Form({ data, updateFunction, successMsg, draft, setDraft, onClose }: FormProps) {
  const { hours, log } = draft;
  const saved = percentOf(data);
  const progress = Math.max(draft.progress ?? 0, saved);
  const checkList = draft.checkList ?? data.checkList ?? [];
  const [uploads, setUploads] = useState(0);
  const onUploading = (running: boolean) => setUploads((before) => before + (running ? 1 : -1));
  const moreHours = useSheet();
  const change = (changes: Partial<Draft>) => setDraft((latest) => ({ ...latest, ...changes }));

  // What is stored already when a later step fails isn't sent again.
  const stored = useRef(new Map<string, string>());
  const store = async (step: string, content: unknown, send: () => ReturnType<typeof editChecklist>) => {
    const text = JSON.stringify(content);
    if (stored.current.get(step) === text) return true;
    const { error } = await send();
    if (error) notStored(`Error while storing the ${step} of a timesheet : `, error);
    else stored.current.set(step, text);
    return !error;
  };

  const [updateTaskHandler, sending] = useAction(async () => {
    if (!hours && progress === saved) {
      alertLater(300, 'No Changes Made !!!', 'error');
      return;
    }
    const status = statusAfter(data.status, progress);
    const changes = { progress, spentHours: hoursInAll(data, hours), ...(status && { status }) };
    const isStored =
      (!draft.checkList || (await store('checklist', checkList, () => editChecklist(data._id, checkList)))) &&
      (await store('hours', changes, () => editTimesheetTask(data, changes))) &&
      (log === '' || (await store('log', log, () => saveDailyLog(data, log, progress))));
    if (!isStored) return;
    setDraft(blank);
    onClose();
    updateFunction();
    after(300, successMsg);
  });

  return (
    <>
      <View style={styles.bar}>
        <Text style={styles.utilized}>Utilized</Text>
        <Text style={styles.utilized}>{`${hoursInAll(data, hours)}/${allottedHours(data)} Hours`}</Text>
      </View>
      <FormScroll contentStyle={styles.form}>
        <View style={styles.field}>
          <Text style={type.label}>How many hours did you work on this task today?</Text>
          <TaskField
            label="Enter Hours"
            keyboardType="numeric"
            maxLength={2}
            value={hours === undefined ? '' : String(hours)}
            onChangeText={(text) => change({ hours: hoursToday(text, data) })}
          />
        </View>
        <View>
          <Text style={type.label}>Progress</Text>
          <SliderComp value={progress} minValue={saved} setValue={(percent) => change({ progress: percent })} />
        </View>
        <ChecklistAnswers
          checkList={checkList}
          onChange={(edit) => setDraft((latest) => ({ ...latest, checkList: edit(latest.checkList ?? data.checkList ?? []) }))}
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
        <Button kind="outlined" icon="plus" label="Request more hours" style={styles.more} onPress={moreHours.open} />
      </FormScroll>
      <FormFoot label="Update" busy={sending} disabled={uploads > 0} onPress={updateTaskHandler} />
      <MoreHoursSheet control={moreHours} data={data} updateFunction={updateFunction} />
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    backgroundColor: colors.selected,
  },
  utilized: { ...type.label, color: colors.onSelected },
  form: { gap: space.xl },
  field: { gap: space.s },
  more: { alignSelf: 'flex-start', minHeight: 44, borderRadius: 22 },
});
