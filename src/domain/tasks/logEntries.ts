import type { FileEntry, TaskLog } from './types';

type Step = Partial<Pick<TaskLog, 'userName' | 'progress'>> & { files: FileEntry[] };

/** Where a task's log has who did a step, how far it brought the task, and its files. */
export const logSteps = {
  updateFileLink: ({ updateFileLink: files = [], ...log }: TaskLog): Step => ({ ...log, files }),
  fileLink: ({ fileLink = [], ...log }: TaskLog): Step => ({ ...log, files: log.logText.includes('updated') ? [] : fileLink }),
  rfiAttachments: ({ userName, rfiAttachments: files = [] }: TaskLog): Step => ({ userName, files }),
  /** Of an issue on a subtask. */
  nested({ subTasks }: TaskLog): Step {
    const { updateFileLink: files = [], ...step } = subTasks?.[0]?.subTaskDependencies?.[0] ?? {};
    return { ...step, files };
  },
};
