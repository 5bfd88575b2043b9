import { statusOf } from '@/domain/tasks/labels';
import { nameOf } from '@/domain/tasks/standing';
import type { TaskScreenProps } from '@/domain/tasks/types';
import { useLeaving } from '@/navigation/useLeaving';
import { TaskHeader } from '../components/TaskHeader';
import { TaskInfo } from '../components/TaskInfo';
import { useTask } from '../useTask';
import { RequestedItems } from './RequestedItems';
import { RequestFrame } from './RequestFrame';

export function MaterialRequestScreen(props: TaskScreenProps) {
  const state = useTask(props);
  const leave = useLeaving();
  const { task } = state;
  const project = Array.isArray(task.projectId) ? task.projectId[0]?.name : '';
  return (
    <RequestFrame
      state={state}
      header={<TaskHeader onBack={leave} taskName={`${task.MaterialRequestId ?? ''}/${nameOf(task)}`} task={task} />}
    >
      <RequestedItems items={task.items} />
      <TaskInfo task={task} isListed={state.isListed} kind="Material Request" status={statusOf(task.status).label} project={project} />
    </RequestFrame>
  );
}
