import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { notStored } from '@/components/feedback/snackbar';
import { askBefore } from '@/components/overlay/systemDialog';
import { StepFoot } from '@/components/reports/StepFoot';
import { Screen } from '@/components/Screen';
import { countByStatus } from '@/domain/reports/counts';
import { reportOf } from '@/domain/reports/making';
import { saveReport } from '@/domain/reports/requests';
import { askToLeave } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useShowReports } from '@/navigation/useShowReports';
import { useAction } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { useAppDispatch, useAppSelector } from '@/store';
import {
  setAllProjectsForMaterialRequestArr,
  setAllProjectsToUpdateTaskInDprArr,
  setAllUpdatedTasksArr,
  setMaterialRequestIdsObj,
} from '@/store/dpr/actions';
import { space } from '@/theme';
import { ReportedProject } from './components/ReportedProject';
import { StatusCard } from './components/StatusCard';
import { leavingReport } from './leavingReport';

/** The last step of a daily report: shows the updated tasks and sends them as one report. */
export function DailyProgressReportScreen() {
  const moveOn = useMoveOn();
  const showReports = useShowReports();
  const dispatch = useAppDispatch();
  const userId = useSignedInUserId();
  const made = useAppSelector(({ dprReducer }) => dprReducer);
  const [opened] = useState(() => {
    const now = new Date();
    return { now, counts: countByStatus(Object.values(made.allUpdatedTasksArr).flat(), now) };
  });

  const end = () => {
    dispatch(setAllProjectsForMaterialRequestArr([]));
    dispatch(setAllProjectsToUpdateTaskInDprArr([]));
    dispatch(setAllUpdatedTasksArr({}));
    dispatch(setMaterialRequestIdsObj({}));
    showReports();
  };
  const [send, sending] = useAction(async () => {
    const { error } = await saveReport(reportOf(userId, made), made.reportId);
    // If the user has gone back meanwhile, they stay there. They can send the report again: the services store it once.
    if (!error) return moveOn(end);
    notStored('Error while saving a report : ', error, 'could not  generate report !!!');
  });

  const submit = () => {
    if (made.allProjectsForMaterialRequestArr.every(({ items }) => items.length === 0)) return void send();
    askBefore(
      { title: 'Submit without the material?', text: 'You wrote a material request but did not send it. It will be lost.' },
      'Submit',
      send,
    );
  };

  return (
    <Screen
      title="Daily Progress Report"
      right={<IconButton icon="close" label="Close" disabled={sending} onPress={() => askToLeave(end, leavingReport)} />}
    >
      <ScrollView contentContainerStyle={styles.content}>
        <StatusCard date={opened.now} counts={opened.counts} />
        {Object.entries(made.allUpdatedTasksArr).map(([projectId, updates]) => (
          <ReportedProject
            key={projectId}
            name={updates[0]?.projectName ?? ''}
            tasks={updates.map(({ taskId, taskName, fileLink, ...update }) => ({
              ...update,
              _id: taskId,
              name: taskName,
              files: fileLink.map((file) => file.fileLink),
            }))}
          />
        ))}
      </ScrollView>
      <StepFoot
        back={{ label: 'Download', icon: 'download', onPress: () => {} }}
        next={{ label: 'Submit', busy: sending, onPress: submit }}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: space.xl, padding: space.l } });
