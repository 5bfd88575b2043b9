import type { NewReport } from '../../src/domain/reports/types.ts';

/** In "dailyReports". The older form also says on which part of a task a note is. */
export type DailyReport = Omit<NewReport, 'tasks'> & {
  tasks: (NewReport['tasks'][number] & { taskDependency?: string; subTasksId?: string; subTaskDependency?: string })[];
};
