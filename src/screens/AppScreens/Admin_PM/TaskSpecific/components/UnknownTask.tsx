import { EmptyState } from '@/components/lists/ListStates';
import { nameOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { useLeaving } from '@/navigation/useLeaving';
import { TaskHeader } from './TaskHeader';

/** Shown for a task whose kind has no screen. */
export const UnknownTask = ({ task }: { task: TaskRecord }) => (
  <>
    <TaskHeader taskName={nameOf(task)} task={task} onBack={useLeaving()} />
    <EmptyState title="This kind of task has no details" />
  </>
);
