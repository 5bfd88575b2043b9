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
      // How far a request is shows where the goods are ordered and handed out, never here.
      header={<TaskHeader onBack={leave} taskName={`${task.MaterialRequestId ?? ''}/${nameOf(task)}`} task={{ ...task, status: 1, progress: '0' }} />}
    >
      <RequestedItems items={task.items} />
      <TaskInfo task={task} kind="Material Request" status="In-Progress" project={project} />
    </RequestFrame>
  );
}
