import { type RouteProp, useRoute } from '@react-navigation/native';
import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { notStoredOrConflict } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { Screen } from '@/components/Screen';
import { dueDate } from '@/domain/observations/priority';
import { makeTask } from '@/domain/observations/requests';
import { changeObservation } from '@/domain/tasks/requests';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { calculateNumberOfDays, convertDateToDayMonthYear } from '@/services/dates';
import { useAction } from '@/services/loading';
import { createLog } from '@/services/logs';
import { isAlreadyStored } from '@/services/requests';
import { fetchObservationArr, fetchTasks } from '@/services/storeLoaders';
import { useAppDispatch } from '@/store';
import { setFooterTab } from '@/store/pmApp/actions';
import { space } from '@/theme';
import { useMayLackTask } from './useMayLackTask';

/** Accepts an observation: creates a task from it for its assignee. */
export function AcceptObservationScreen() {
  const { observation, taskSelectedTab, ...given } = useRoute<RouteProp<StaffRoutes, 'Accept_Observation'>>().params;
  const { _id, projectId, assignedBy, assignedTo, priority, createdAt, images } = observation;
  const navigation = useStaffNavigation();
  const moveOn = useMoveOn();
  const dispatch = useAppDispatch();
  const form = useForm();
  const [done, setDone] = useState(false);
  const kept = useKeptForm(`acceptance of ${_id}`, done);
  const [taskName, setTaskName] = useKept(kept, 'taskName', given.taskName);
  const remarks = images.map(({ description }, at) => `${at + 1}. ${description}\n`).join('');
  const [note, setNote] = useKept(kept, 'note', remarks);
  const [mayLackTask, setMayLackTask] = useMayLackTask(_id);
  const startDate = dayjs(createdAt).startOf('day').toDate();
  const endDate = dueDate(priority, startDate);

  const [createTask, creating] = useAction(async () => {
    setMayLackTask(true);
    const accepted = await changeObservation(_id, { action: 1 });
    const { data: task, error } = accepted.error
      ? accepted
      : await makeTask(_id, {
          projectId,
          taskName,
          assignedBy,
          assignedTo,
          brief: note,
          fileLink: images.flatMap(({ link }) => (link ? { link, isAttachedWhileCreating: true } : [])),
          startDate: startDate.toISOString(),
          endDate: endDate.toISOString(),
          numberOfDays: calculateNumberOfDays(startDate, endDate),
        });
    if (error) {
      notStoredOrConflict('Error while accepting an observation : ', error);
      // The task exists since an earlier try, and others work with it: only its corrections were refused.
      if (isAlreadyStored(error)) {
        setMayLackTask(false);
        return setDone(true);
      }
      // The task may exist. Pending again, the observation would lead the user to create it a second time.
      if (error.mayBeStored) return undefined;
      // The task could not be created: take the acceptance back, or nobody would work on the observation.
      const undone = await changeObservation(_id, { action: 0 });
      setMayLackTask(undone.error !== undefined && !undone.error.response);
      return undefined;
    }
    setMayLackTask(false);
    await createLog(task._id, `created "${task.taskName}"`, true);
    setDone(true);
    moveOn(() => {
      dispatch(setFooterTab('task'));
      navigation.navigate('Admin_PMHome', { screen: 'Task' }, { pop: true });
    });
    void fetchTasks(taskSelectedTab);
    // Reload the stored list, which would still offer this observation to be accepted.
    void fetchObservationArr(projectId, assignedTo, 1);
  });

  const leave = useLeaving(!done && (taskName !== given.taskName || note !== remarks || mayLackTask), { sending: creating });

  return (
    <Screen title="Create New Task" onBack={leave}>
      <FormScroll form={form}>
        <TaskField label="Project Name" editable={false} value={given.projectName} />
        <TaskField label="Task Name" value={taskName} missing={taskName === ''} onChangeText={setTaskName} />
        <TaskField multiline label="Add Note" value={note} onChangeText={setNote} />
        <TaskField label="Assign To" editable={false} value="You" />
        <View style={styles.row}>
          <TaskField label="Start Date" editable={false} value={convertDateToDayMonthYear(startDate)} icon="calendar-month-outline" style={styles.half} />
          <TaskField label="End Date" editable={false} value={convertDateToDayMonthYear(endDate)} icon="calendar-month-outline" style={styles.half} />
        </View>
      </FormScroll>
      <FormFoot form={form} label="Submit" busy={creating} disabled={taskName === '' || done} onPress={() => void createTask()} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m },
  half: { flex: 1 },
});
