import type { ComponentType } from 'react';
import type { TaskScreen } from '@/domain/tasks/kinds';
import type { TaskScreenProps } from '@/domain/tasks/types';
import { lazyScreen } from '@/navigation/lazyScreen';
import type * as workItemScreens from './WorkItem/WorkItemScreen';

const workItem = (name: keyof typeof workItemScreens) =>
  lazyScreen<TaskScreenProps>(() => import('./WorkItem/WorkItemScreen').then((m) => m[name]));

/** The screen for each kind of task. Add one as `lazyScreen<TaskScreenProps>(() => import('./…').then((m) => m.TheScreen))`. */
export const taskScreens: Record<TaskScreen, ComponentType<TaskScreenProps>> = {
  todo: workItem('TodoScreen'),
  timeline: workItem('TimelineScreen'),
  timesheet: lazyScreen<TaskScreenProps>(() => import('./Timesheet/TimesheetScreen').then((m) => m.TimesheetScreen)),
  subtask: workItem('SubtaskScreen'),
  issue: workItem('DependencyScreen'),
  subtaskIssue: workItem('SubtaskDependencyScreen'),
  materialRequest: lazyScreen<TaskScreenProps>(() =>
    import('./Request/MaterialRequestScreen').then((m) => m.MaterialRequestScreen),
  ),
  observation: workItem('OutsideIssueScreen'),
  snaglist: lazyScreen<TaskScreenProps>(() => import('./IssueList/IssueListScreen').then((m) => m.OutsideSnaglistScreen)),
  qaqc: lazyScreen<TaskScreenProps>(() => import('./IssueList/IssueListScreen').then((m) => m.OutsideQAQCScreen)),
  approval: lazyScreen<TaskScreenProps>(() => import('./Request/ApprovalRequestScreen').then((m) => m.ApprovalRequestScreen)),
  rfi: lazyScreen<TaskScreenProps>(() => import('./Rfi/RfiScreen').then((m) => m.RfiScreen)),
};
