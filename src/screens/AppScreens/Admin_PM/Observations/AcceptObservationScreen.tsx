import { type RouteProp, useRoute } from '@react-navigation/native';
import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { notStored } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { LinesField } from '@/components/fields/LinesField';
import { Screen } from '@/components/Screen';
import { TaskField } from '@/components/tasks/form/TaskField';
import { dueDate } from '@/domain/observations/priority';
import { editObservation, makeTask } from '@/domain/observations/requests';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { calculateNumberOfDays, convertDateToDayMonthYear } from '@/services/dates';
import { useAction } from '@/services/loading';
import { createLog } from '@/services/logs';
import { fetchObservationArr, fetchTasks } from '@/services/storeLoaders';
import { useAppDispatch } from '@/store';
import { setFooterTab } from '@/store/pmApp/actions';
import { space } from '@/theme';

/** Makes a task of an observation, for who accepts it. */
export function AcceptObservationScreen() {
  const { observation, taskSelectedTab, ...given } = useRoute<RouteProp<StaffRoutes, 'Accept_Observation'>>().params;
  const { _id, projectId, assignedBy, assignedTo, priority, createdAt, images } = observation;
  const navigation = useStaffNavigation();
  const dispatch = useAppDispatch();
  const [taskName, setTaskName] = useState(given.taskName);
  const [note, setNote] = useState(() => images.map(({ description }, at) => `${at + 1}. ${description}\n`).join(''));
  const startDate = dayjs(createdAt).startOf('day').toDate();
  const endDate = dueDate(priority, startDate);

  const [createTask, creating] = useAction(async () => {
    const accepted = await editObservation(_id, { action: 1 });
    if (accepted.error) return notStored('Error while accepting an observation : ', accepted.error);
    const { data: task, error } = await makeTask(_id, {
      projectId,
      taskName,
      assignedBy,
      assignedTo,
      brief: note,
      fileLink: [],
      startDate: startDate.toISOString(),
      endDate: endDate.toISOString(),
      numberOfDays: calculateNumberOfDays(startDate, endDate),
    });
    if (error) {
      notStored('Error while making a task of an observation : ', error);
      // It would stay accepted, and nobody would do it.
      await editObservation(_id, { action: 0 });
      return;
    }
    await createLog(task._id, `created "${task.taskName}"`, true);
    dispatch(setFooterTab('task'));
    navigation.navigate('Admin_PMHome', { screen: 'Task' }, { pop: true });
    void fetchTasks(taskSelectedTab);
    // Its list would offer it once more.
    void fetchObservationArr(projectId, assignedTo, 1);
  });

  return (
    <Screen title="Create New Task">
      <FormScroll>
        <TaskField label="Project Name" editable={false} value={given.projectName} />
        <TaskField label="Task Name" value={taskName} onChangeText={setTaskName} />
        <LinesField label="Add Note" placeholder="Add Note" value={note} onChangeText={setNote} />
        <TaskField label="Assign To" editable={false} value="You" />
        <View style={styles.row}>
          <TaskField label="Start Date" editable={false} value={convertDateToDayMonthYear(startDate)} icon="calendar-month-outline" style={styles.half} />
          <TaskField label="End Date" editable={false} value={convertDateToDayMonthYear(endDate)} icon="calendar-month-outline" style={styles.half} />
        </View>
      </FormScroll>
      <FormFoot label="Submit" busy={creating} disabled={taskName === ''} onPress={() => void createTask()} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m },
  half: { flex: 1 },
});
