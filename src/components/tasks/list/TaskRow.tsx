import type { ComponentProps } from 'react';
import { kindOf } from '@/domain/tasks/kinds';
import { daysLate, endOf, hasOpenIssue, nameOf, percentOf, startOf } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { capitalised } from '@/services/names';
import { TaskLine } from './TaskLine';

type Props = Pick<ComponentProps<typeof TaskLine>, 'ref' | 'onPress'> & {
  task: TaskRecord;
  /** Where a list writes more than the task's own. */
  name?: string;
  /** Shown before the kind; a dash stands for an empty one. */
  projectName?: string;
  /** Tells how many days late a task is that isn't completed. */
  showsDelay?: boolean;
  issue: 'chip' | 'icon';
  /** The task that was opened last. */
  marked?: boolean;
};

export function TaskRow({ task, name = nameOf(task), projectName, showsDelay = false, issue, marked = false, ...press }: Props) {
  const kind = capitalised(kindOf(task));
  return (
    <TaskLine
      {...press}
      name={name}
      startDate={startOf(task)}
      endDate={endOf(task)}
      progress={`${percentOf(task)}%`}
      about={projectName === undefined ? [kind] : [capitalised(projectName) || '-', kind]}
      daysLate={showsDelay && task.status !== 2 ? daysLate(task) : 0}
      issue={hasOpenIssue(task) && issue}
      background={marked ? '#88888830' : undefined}
    />
  );
}
