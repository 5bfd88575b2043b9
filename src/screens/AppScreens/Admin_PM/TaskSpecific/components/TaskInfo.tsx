import type { ReactNode } from 'react';
import { priorityOf } from '@/domain/tasks/labels';
import type { TaskRecord } from '@/domain/tasks/types';
import { type DateValue, formatDate } from '@/services/dates';
import { capitalised } from '@/services/names';
import { FactGrid } from './FactGrid';
import { day } from './facts';
import { Section } from './ItemCards';

type Props = {
  task: TaskRecord;
  /** Whether the task comes from a list: its start and end are then the planned days. */
  isListed: boolean;
  /** The screen's name for this kind of task. */
  kind: string;
  status: string;
  project?: string;
  /** Shown below the facts. */
  children?: ReactNode;
};

export function TaskInfo({ task, isListed, kind, status, project, children }: Props) {
  // Older records lack the planned day: show the date and time instead.
  const planned = (date: DateValue, moment: DateValue) =>
    date || isListed ? day(date || moment) : formatDate(moment, 'MMMM DD, hh:mm A');
  return (
    <Section title="Task Info">
      <FactGrid
        facts={[
          ['PROJECT', capitalised(project ?? task.projectName ?? '')],
          ['STATUS', status],
          ['TYPE', capitalised(kind)],
          ['PRIORITY', priorityOf(task.priority).label],
          ['ASSIGNED BY', capitalised(task.assignedByName ?? '')],
          ['ASSIGNED TO', capitalised(task.assignedToName ?? '')],
          ['STARTED ON', task.status === 1 && !isListed ? day(task.startDate) : '-'],
          ['ENDED ON', task.status === 2 && !isListed ? day(task.endDate) : '-'],
          ['PLANNED START DATE', planned(task.plannedDate, task.subTaskStartData ?? task.startDate)],
          ['PLANNED END DATE', planned(task.plannedEndDate, task.subTaskEndDate ?? task.endDate)],
        ]}
      />
      {children}
    </Section>
  );
}
