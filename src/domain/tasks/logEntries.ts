import type { FileEntry, TaskLog } from './types';

type Step = Partial<Pick<TaskLog, 'userName' | 'progress'>> & { files: FileEntry[] };

/** Returns who made a log entry, the progress and the files. Each screen of a task finds the files in another field. */
export const logEntryReaders = {
  updateFileLink: ({ updateFileLink: files = [], ...log }: TaskLog): Step => ({ ...log, files }),
  fileLink: ({ fileLink = [], ...log }: TaskLog): Step => ({ ...log, files: log.logText.includes('updated') ? [] : fileLink }),
  rfiAttachments: ({ userName, rfiAttachments: files = [] }: TaskLog): Step => ({ userName, files }),
  /** For an issue on a subtask. */
  subtaskIssue({ subTasks }: TaskLog): Step {
    const { updateFileLink: files = [], ...step } = subTasks?.[0]?.subTaskDependencies?.[0] ?? {};
    return { ...step, files };
  },
};
