import { useState } from 'react';
import { CardRows, FoldingCard } from '@/components/tasks/list/FoldingCard';
import type { LastPosition } from '@/components/tasks/list/ProjectCollapsibleCard';
import { TaskRow } from '@/components/tasks/list/TaskRow';
import { useOpenTask } from '@/components/tasks/list/useOpenTask';
import { type DateStanding, nameOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { capitalised } from '@/services/names';

type Props = {
  type: DateStanding;
  data: TaskRecord[];
  /** `group` is the type of the card that the user opened last. */
  lastPosition: LastPosition;
  setLastPosition: (position: LastPosition) => void;
};

const rowName = (task: TaskRecord) =>
  task.MaterialRequestId === undefined ? nameOf(task) : `${task.MaterialRequestId}/${nameOf(task)}`;

/** A card for the tasks of all projects that are alike by date, such as delayed. */
export function TaskCollapsibleCard({ type, data, lastPosition, setLastPosition }: Props) {
  const openTask = useOpenTask();
  const [open, setOpen] = useState(lastPosition.group === type);
  const toggle = () => {
    setOpen(!open);
    setLastPosition(open ? { group: '', id: '' } : { ...lastPosition, group: type });
  };
  const drawRow = (task: TaskRecord) => (
    <TaskRow
      key={task._id}
      task={task}
      name={rowName(task)}
      projectName={task.projectName ?? ''}
      showsDelay={type === 'delayed'}
      issue="icon"
      marked={task._id === lastPosition.id}
      onPress={() => {
        setLastPosition({ ...lastPosition, id: task._id });
        openTask({ id: task._id, data: task, projectId: task.projectId, projectName: task.projectName });
      }}
    />
  );
  return (
    <FoldingCard title={capitalised(type)} detail={data.length} open={open} onToggle={toggle}>
      <CardRows rows={data} drawRow={drawRow} />
    </FoldingCard>
  );
}
