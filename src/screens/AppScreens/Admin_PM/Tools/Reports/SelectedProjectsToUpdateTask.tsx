import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { LoadedList } from '@/components/lists/LoadedList';
import { useSheet } from '@/components/overlay/Sheet';
import { MaterialReqRbSheet } from '@/components/reports/MaterialReqRbSheet';
import { StepFoot } from '@/components/reports/StepFoot';
import { Screen } from '@/components/Screen';
import { type LastPosition, ProjectCollapsibleCard } from '@/components/tasks/list/ProjectCollapsibleCard';
import { TaskHeadings } from '@/components/tasks/list/TaskLine';
import { groupOwnTasks } from '@/domain/reports/making';
import { getTasksOfProjectsToReport } from '@/domain/reports/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { askToLeave } from '@/navigation/useLeaving';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { useShowReports } from '@/navigation/useShowReports';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { useAppDispatch, useAppSelector } from '@/store';
import { setAllUpdatedTasksArr } from '@/store/dpr/actions';
import { space, type } from '@/theme';
import { leavingReport, useIsReportBegun } from './leavingReport';

/** The step of a daily report in which the user updates their tasks in the selected projects. */
export function SelectedProjectsToUpdateTask() {
  const navigation = useStaffNavigation();
  const showReports = useShowReports();
  const dispatch = useAppDispatch();
  const userId = useSignedInUserId();
  const picked = useAppSelector(({ dprReducer }) => dprReducer.allProjectsToUpdateTaskInDprArr);
  const isBegun = useIsReportBegun();
  const [lastPosition, setLastPosition] = useState<LastPosition>({ group: '', id: '' });
  const question = useSheet();
  const ids = picked.map(({ _id }) => _id);
  const groups = useLoaded(
    ids.join(' '),
    () => getTasksOfProjectsToReport(ids),
    (body: TaskRecord[]) => listOf(body) && groupOwnTasks(body, picked, userId),
    { atOnce: false },
  );
  // The user may come back from a task whose progress they have changed.
  useReloadOnFocus(groups);

  const leave = (go: () => void) => {
    if (!isBegun) return go();
    askToLeave(() => {
      dispatch(setAllUpdatedTasksArr({}));
      go();
    }, leavingReport);
  };
  return (
    <Screen title="Update Task" right={<IconButton icon="close" label="Close" onPress={() => leave(showReports)} />}>
      <TaskHeadings inCards />
      <View style={styles.list}>
        <LoadedList
          list={groups}
          keyOf={({ projectId }) => projectId}
          style={styles.cards}
          empty={<Text style={type.body}>No Projects to Show</Text>}
          drawRow={({ projectId, projectName, tasks }) => (
            <ProjectCollapsibleCard
              data={{ projectId, projectName }}
              tasks={tasks}
              cameFrom="DPR"
              lastPosition={lastPosition}
              setLastPosition={setLastPosition}
            />
          )}
        />
      </View>
      {!isBegun && <Text style={styles.hint}>Update a task to go on</Text>}
      <StepFoot
        back={{ label: 'Previous', onPress: () => leave(navigation.goBack) }}
        next={{ label: 'Next', disabled: !isBegun, onPress: question.open }}
      />
      <MaterialReqRbSheet MaterialReqRbSheetRef={question} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  hint: { ...type.small, padding: space.s, textAlign: 'center' },
  // Lets the user scroll the last card up to within reach of a thumb.
  cards: { gap: space.m, paddingHorizontal: space.l, paddingTop: space.s, paddingBottom: 200 },
});
