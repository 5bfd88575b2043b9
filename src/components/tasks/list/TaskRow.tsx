import type { ComponentProps } from 'react';
import { kindOf } from '@/domain/tasks/kinds';
import { daysLate, endOf, hasOpenIssue, nameOf, percentOf, startOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { useToday } from '@/services/clock';
import { capitalised } from '@/services/names';
import { TaskLine } from './TaskLine';

type Props = Pick<ComponentProps<typeof TaskLine>, 'ref' | 'onPress'> & {
  task: TaskRecord;
  /** Shown instead of the task's own name, if the list adds something to it. */
  name?: string;
  /** Shown before the task's type. An empty name shows as a dash. */
  projectName?: string;
  /** Shows by how many days an incomplete task is overdue. */
  showsDelay?: boolean;
  issue: 'chip' | 'icon';
  /** Whether this is the task that the user opened last. */
  marked?: boolean;
};

export function TaskRow({ task, name = nameOf(task), projectName, showsDelay = false, issue, marked = false, ...press }: Props) {
  const kind = capitalised(kindOf(task));
  const today = useToday();
  const days = showsDelay && task.status !== 2 ? daysLate(task, today) : 0;
  return (
    <TaskLine
      {...press}
      name={name}
      startDate={startOf(task)}
      endDate={endOf(task)}
      progress={`${percentOf(task)}%`}
      about={projectName === undefined ? [kind] : [capitalised(projectName) || '-', kind]}
      daysLate={days > 0 ? days : undefined}
      issue={hasOpenIssue(task) && issue}
      background={marked ? '#88888830' : undefined}
    />
  );
}
