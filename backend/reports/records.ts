import type { NewReport } from '../../src/domain/reports/types.ts';

/** A record of "dailyReports". The app's older form also sends the subtask or issue that a note is about. */
export type DailyReport = Omit<NewReport, 'tasks'> & {
  tasks: (NewReport['tasks'][number] & { taskDependency?: string; subTasksId?: string; subTaskDependency?: string })[];
};
