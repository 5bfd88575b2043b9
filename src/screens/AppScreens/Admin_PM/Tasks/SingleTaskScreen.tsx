import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useUploading } from '@/components/attachments/useUploading';
import { Button } from '@/components/buttons/Button';
import { Loader2 } from '@/components/feedback/Loader';
import { notStored } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { NotLoaded } from '@/components/lists/ListStates';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { ScreenHeader } from '@/components/ScreenHeader';
import { LogBox } from '@/components/tasks/log/LogBox';
import { MainTask } from '@/components/tasks/tree/MainTask';
import { postTaskEdits } from '@/domain/tasks/posting';
import { getTaskTree } from '@/domain/tasks/requests';
import type { TaskRecord } from '@/domain/tasks/types';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useReloadAfterLostAnswer } from '@/navigation/useReloadOnFocus';
import { recordWith, useAction, useLoaded } from '@/services/loading';
import { fetchTasks } from '@/services/storeLoaders';
import { utilFunctions } from '@/services/utilFunctions';
import { useAppDispatch, useAppSelector } from '@/store';
import { clearUpdateTask } from '@/store/taskManager/actions';
import { colors, space } from '@/theme';

/** Shows a task with all its parts. "UPDATE" sends all edits together. */
export function SingleTaskScreen() {
  const { mainTaskId, selectedTab } = useRoute<RouteProp<StaffRoutes, 'Single_Task'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const dispatch = useAppDispatch();
  const tree = useLoaded(mainTaskId, () => getTaskTree(mainTaskId), recordWith<TaskRecord>('_id'));
  const { data: task, reload } = tree;
  useReloadAfterLostAnswer(reload);
  const [isUploading, onUploading] = useUploading();
  const log = useSheet();
  const isEdited = useAppSelector(({ taskManagerReducer }) =>
    Object.values(taskManagerReducer.updateTaskObj).some((edit) => edit !== ''),
  );

  useEffect(() => void dispatch(clearUpdateTask()), [dispatch]);

  const [update, sending] = useAction(async () => {
    Keyboard.dismiss();
    const failure = await postTaskEdits(task ? [task] : []);
    if (failure) {
      notStored('Task not updated : ', failure, 'Server Error! please try later.');
      return reload();
    }
    dispatch(clearUpdateTask());
    void fetchTasks(selectedTab);
    moveOn(() => navigation.goBack());
  });
  const leave = useLeaving(isEdited, { sending });

  return (
    <View style={styles.page}>
      <ScreenHeader
        title={utilFunctions.getShortName(task?.taskName)}
        onBack={leave}
        right={<Button kind="text" label="UPDATE" disabled={isUploading} onPress={update} />}
      />
      {task ? (
        <FormScroll contentStyle={styles.tree}>
          <MainTask
            mainTaskObj={task}
            mainTaskId={mainTaskId}
            selectedTab={selectedTab}
            fetchData={reload}
            onUploading={onUploading}
          />
        </FormScroll>
      ) : (
        <NotLoaded of={tree} />
      )}
      <Button label="View log" icon="history" style={styles.log} onPress={log.open} />
      <Sheet control={log} height={600}>
        <LogBox mainTaskId={mainTaskId} />
      </Sheet>
      <Loader2 loading={sending} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  // Lets the user scroll the last row out from under the button.
  tree: { padding: space.s, paddingBottom: 96, gap: 0 },
  log: { position: 'absolute', right: space.l, bottom: space.l, borderRadius: 24 },
});
