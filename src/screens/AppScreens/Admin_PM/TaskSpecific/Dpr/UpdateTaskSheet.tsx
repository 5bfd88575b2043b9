import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { StepButton } from '@/components/buttons/StepButton';
import { notStoredWithReason, SweetAlert } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { FloatingList } from '@/components/overlay/FloatingList';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { scaledLines } from '@/components/textScale';
import { statusOf } from '@/domain/tasks/labels';
import { reportProgress } from '@/domain/tasks/requests';
import { percentOf, projectIdOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { useAction } from '@/services/loading';
import { createLog } from '@/services/logs';
import { isConflict } from '@/services/requests';
import { after } from '@/services/timing';
import { getState, useAppDispatch } from '@/store';
import { setAllUpdatedTasksArr } from '@/store/dpr/actions';
import { colors, radius, space, touch, type } from '@/theme';
import { canFall, canRise, choicesOf, reportedOf, type Reported, stepDown, stepUp, withUpdate } from './progress';

type Props = {
  sheetRef: SheetControl;
  data: TaskRecord & { cameFrom?: string };
  /** Receives the stored changes, to show them at once. */
  updateFunction: (changes: Partial<TaskRecord>) => void;
  successMessage: () => void;
  taskName: string;
  /** Why the task can't be completed yet. */
  refusal?: string;
};

/** Updates a task's progress, and adds it to the daily report. */
export function UpdateTaskSheet({ sheetRef, data, updateFunction, successMessage, taskName, refusal }: Props) {
  const [reported, setReported] = useState(() => reportedOf(data));
  // The status after the last press of a step button. It limits the choices in the status menu.
  const [reached, setReached] = useState(data.status);
  const dispatch = useAppDispatch();
  const saved = percentOf(data);
  const progress = `${reported.progress}%`;

  const step = (next: Reported) => {
    setReported(next);
    setReached(next.status);
  };

  const [submitFunction, running] = useAction(async () => {
    if (reported.status === 2 && refusal) return SweetAlert(refusal, 'not allowed');
    const changes = { progress, status: reported.status, fileLink: data.fileLink ?? [] };
    const result = await reportProgress(data, changes);
    if (result.error) {
      notStoredWithReason('Error while updating a task : ', result.error);
      // Somebody else has the task now, or has done more: show that.
      if (isConflict(result.error)) updateFunction({});
      return;
    }
    void createLog(result.data._id, 'Progress Updated', saved === 0, []);
    updateFunction(changes);
    if (data.cameFrom) {
      const update = {
        progress,
        status: reported.status,
        fileLink: [],
        taskName,
        taskId: data._id,
        comment: '',
        startDate: data.startDate ?? '',
        endDate: data.endDate ?? '',
        projectName: data.projectName ?? '',
        projectId: projectIdOf(data),
      };
      dispatch(setAllUpdatedTasksArr(withUpdate(getState().dprReducer.allUpdatedTasksArr, update)));
    }
    after(300, () => sheetRef.close(successMessage));
  });

  return (
    <Sheet control={sheetRef} height={useWindowDimensions().height * 0.7}>
      <View style={styles.content}>
        <Text numberOfLines={scaledLines(1)} accessibilityRole="header" style={styles.title}>
          {`UPDATE TASK : ${taskName}`.toUpperCase()}
        </Text>
        <Text style={type.label}>Task Progress</Text>
        <View style={styles.row}>
          <FloatingList
            rows={choicesOf(reached, saved)}
            text={({ status }) => statusOf(status).label}
            onPick={setReported}
            emptyText="This task is completed"
            width={160}
            buttonLabel={`Status: ${statusOf(reported.status).label}`}
            buttonStyle={[styles.badge, { backgroundColor: statusOf(reported.status).color }]}
            button={(open) => (
              <>
                <Text style={styles.status}>{statusOf(reported.status).label}</Text>
                <Icon name={open ? 'chevron-up' : 'chevron-down'} size={20} color={colors.white} />
              </>
            )}
          />
          <View style={styles.stepper}>
            <StepButton
              icon="chevron-left"
              label="Less progress"
              size={32}
              disabled={!canFall(reported, saved)}
              onPress={() => step(stepDown(reported))}
            />
            <Text accessibilityLabel={`Progress: ${progress}`} style={styles.progress}>
              {progress}
            </Text>
            <StepButton
              icon="chevron-right"
              label="More progress"
              size={32}
              disabled={!canRise(reported)}
              onPress={() => step(stepUp(reported))}
            />
          </View>
        </View>
      </View>
      <Button label="UPDATE" busy={running} style={styles.button} onPress={submitFunction} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: space.l, paddingHorizontal: space.l },
  title: type.heading,
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  badge: {
    minHeight: touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderRadius: radius.field,
  },
  status: { ...type.label, color: colors.white },
  stepper: { flexDirection: 'row', alignItems: 'center' },
  progress: { ...type.title, minWidth: 56, textAlign: 'center' },
  button: { margin: space.l },
});
