import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FormScroll } from '@/components/fields/FormScroll';
import { EmptyState, FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import { MainTask } from '@/components/tasks/tree/MainTask';
import { projectIdOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { useAction } from '@/services/loading';
import { fetchDPRTasks } from '@/services/storeLoaders';
import { useAppSelector } from '@/store';
import { space } from '@/theme';

type Props = { selectedProjectId: string; onUploading: (running: boolean) => void };

/**
 * Returns whether a task belongs to the project. Older records have a plain id as `projectId`: their tasks show in every
 * project.
 */
const isOf = (task: TaskRecord, id: string) => typeof task.projectId === 'string' || projectIdOf(task) === id;

/** Lists the user's tasks in a project with their subtasks, so that the user can update them. */
export function TasksTable({ selectedProjectId, onUploading }: Props) {
  const tasks = useAppSelector(({ dprReducer }) => dprReducer.tasksArr);
  const [loaded, setLoaded] = useState<boolean>();
  const [load] = useAction(async () => setLoaded(await fetchDPRTasks()));
  const loadTasks = useEffectEvent(load);
  useEffect(() => void loadTasks(), []);

  const shown = tasks.filter((task) => !task.isDeleted && isOf(task, selectedProjectId));
  if (shown.length === 0) {
    if (loaded === undefined) return <LoadingSpinner />;
    return loaded ? <EmptyState title="You have no tasks in this project" /> : <FailedState onRetry={load} />;
  }
  return (
    <FormScroll contentStyle={styles.tasks}>
      {shown.map((task) => (
        <MainTask key={task._id} mainTaskObj={task} fetchData={() => void fetchDPRTasks()} onUploading={onUploading} />
      ))}
    </FormScroll>
  );
}

const styles = StyleSheet.create({ tasks: { padding: space.s, gap: space.s } });
