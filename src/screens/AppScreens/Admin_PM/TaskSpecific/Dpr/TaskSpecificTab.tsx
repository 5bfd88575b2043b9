import { type RouteProp, useFocusEffect, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import { useSheet } from '@/components/overlay/Sheet';
import { ScreenHeader } from '@/components/ScreenHeader';
import { nameOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import type { StaffRoutes } from '@/navigation/routes';
import { recordWith, useLoaded } from '@/services/loading';
import { useLater } from '@/services/timing';
import { colors } from '@/theme';
import { loadTask, type StoredTask, withLatestState } from './reportedTask';
import { TaskPage } from './TaskPage';

/** A task of the daily progress report (DPR). Updates made here also go into the report. */
export function TaskSpecificTab() {
  const { data: listed, cameFrom } = useRoute<RouteProp<StaffRoutes, 'TaskSpecificTab-Dpr'>>().params;
  const { data: stored, setData, loading, failed, reload } = useLoaded(listed._id, () => loadTask(listed), recordWith<StoredTask>('task'), { atOnce: false });
  const success = useSheet();
  const later = useLater();
  useFocusEffect(() => void reload());

  // Show the stored changes at once: the reload may fail.
  const updateFunction = (changes: Partial<TaskRecord>) => {
    setData((before) => before && { ...before, task: { ...before.task, ...changes } });
    void reload();
  };

  return (
    <View style={styles.page}>
      <ScreenHeader oneLine title={nameOf(listed)} />
      {stored && !loading ? (
        <TaskPage
          stored={stored}
          data={withLatestState({ ...listed, cameFrom }, stored)}
          updateFunction={updateFunction}
          successMessage={() => later(200, success.open)}
        />
      ) : failed ? (
        <FailedState onRetry={reload} />
      ) : (
        <LoadingSpinner />
      )}
      <SuccessSheet sheetRef={success} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
