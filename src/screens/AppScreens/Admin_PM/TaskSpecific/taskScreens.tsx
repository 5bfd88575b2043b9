import type { ComponentType } from 'react';
import type { TaskScreen } from '@/domain/tasks/kinds';
import type { TaskScreenProps } from '@/domain/tasks/types';
import { PlainPage } from '@/navigation/PlainPage';

// Stands for kinds whose screen is not built yet.
const Plain = () => <PlainPage />;

/** The screen of each kind of task, by `lazyScreen<TaskScreenProps>(() => import('./…').then((m) => m.TheScreen))`. */
export const taskScreens: Record<TaskScreen, ComponentType<TaskScreenProps>> = {
  todo: Plain,
  timeline: Plain,
  timesheet: Plain,
  subtask: Plain,
  issue: Plain,
  subtaskIssue: Plain,
  materialRequest: Plain,
  observation: Plain,
  snaglist: Plain,
  qaqc: Plain,
  approval: Plain,
  rfi: Plain,
};
