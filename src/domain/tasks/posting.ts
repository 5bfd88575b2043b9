import { changeLatest } from '@/services/changeLatest';
import { createLog } from '@/services/logs';
import { mergeEdits } from '@/services/mergeEdits';
import { isDeleted, logFailure, readAnswer, type RequestFailure, type RequestResult } from '@/services/requests';
import { getState, getStore } from '@/store';
import { updateTask } from '@/store/taskManager/actions';
import type { TaskEdits, TaskEditValue } from '@/store/taskManager/types';
import { logText } from './logText';
import {
  addSubTaskIssueNote,
  addSubTaskNote,
  addTaskIssueNote,
  addTaskNote,
  editSubTask,
  editSubTaskIssue,
  editTask,
  editTaskIssue,
  getTaskTree,
} from './requests';
import { percentOf } from './standing';
import { fieldOf, itemsOf, type Level, readUpdateTaskKey, type TreeItem, updateTaskKey } from './tree';
import type { FileEntry, TaskRecord } from './types';

type Answer = Promise<{ error?: RequestFailure }>;
type Changes = { status?: number; progress?: string; fileLink?: FileEntry[] };
type Requests = { note: (ids: string[], text: string) => Answer; edit: (ids: string[], changes: Changes, seen?: string) => Promise<RequestResult<unknown>> };

const requests: Record<Level, Requests> = {
  MT: {
    note: ([taskId], text) => addTaskNote(taskId, text),
    edit: ([taskId], changes, seen) => editTask({ taskId }, changes, seen),
  },
  MTDT: {
    note: ([taskId, dependencyId], text) => addTaskIssueNote({ taskId, dependencyId }, text),
    edit: ([taskId, dependencyId], changes, seen) => editTaskIssue({ taskId, dependencyId }, changes, seen),
  },
  MTST: {
    note: ([taskId, subTasksId], text) => addSubTaskNote({ taskId, subTasksId }, text),
    edit: ([taskId, subTaskId], changes, seen) => editSubTask({ taskId, subTaskId }, changes, seen),
  },
  MTSTDT: {
    note: ([taskId, subTasksId, subTaskDependenciesId], text) =>
      addSubTaskIssueNote({ taskId, subTasksId, subTaskDependenciesId }, text),
    edit: ([taskId, subTaskId, subTaskDependencyId], changes, seen) =>
      editSubTaskIssue({ taskId, subTaskId, subTaskDependencyId }, changes, seen),
  },
};

export type SaveNote = (item: TreeItem, text: string) => Answer;
type Step = { post: () => Answer; log: string };

const postNote: SaveNote = ({ level, ids }, text) => requests[level].note(ids, text);

type PostOptions = {
  /** Stores a note. By default the note goes to the item itself. */
  saveNote?: SaveNote;
  /** Whether new progress also sets a task's status to started. True by default. */
  progressBegins?: boolean;
};

/** Adds files to an item, and keeps those that others have attached meanwhile. */
export const attachFiles = ({ level, ids }: Omit<TreeItem, 'record'>, files: FileEntry[]) =>
  changeLatest(
    // If a colleague has deleted the subtask or issue, the services refuse the files.
    async () =>
      readAnswer(await getTaskTree(ids[0]), (task): Partial<TaskRecord> => itemsOf(task).find(({ record }) => record._id === ids.at(-1))?.record ?? {}),
    (latest, seen) => {
      const fileLink = mergeEdits(latest.fileLink ?? [], [], files, ({ link }) => link);
      return requests[level].edit(ids, { fileLink }, seen);
    },
  );

/** Returns the request and the log text for one edit; undefined if the edit changes nothing. */
function stepOf(item: TreeItem, field: string, value: TaskEditValue, edits: TaskEdits, way: PostOptions): Step | undefined {
  const { saveNote = postNote, progressBegins = true } = way;
  const { record } = item;
  const name = fieldOf(item, 'name');
  const edit = (changes: Changes) => () => requests[item.level].edit(item.ids, changes);
  const status = edits[updateTaskKey(item, 'S')];
  const progress = edits[updateTaskKey(item, 'P')];
  // Don't send progress for an item that was just completed or rejected: it would start the item again.
  const sendsProgress = progress !== undefined && progress !== `${percentOf(record)}%` && status !== 2 && status !== 3;

  if (field === 'N' && value !== '') {
    return { post: () => saveNote(item, String(value)), log: logText.note(name, String(value)) };
  }
  if (field === 'S' && value !== record.status && !(value === 1 && sendsProgress && progressBegins)) {
    return { post: edit({ status: Number(value) }), log: logText.status(name, Number(value)) };
  }
  if (field === 'P' && sendsProgress) {
    const begins = item.level === 'MT' && progressBegins;
    return { post: edit({ progress: String(value), ...(begins && { status: 1 }) }), log: logText.progress(name, String(value)) };
  }
  if (field === 'F' && Array.isArray(value)) {
    return { post: () => attachFiles(item, value), log: logText.files(name, value) };
  }
  return undefined;
}

// The value "delete" removes an edit from the store, except a note, whose text could be that word.
const removeEdit = (key: string, field: string) =>
  getStore().dispatch(updateTask({ key, value: field === 'N' ? '' : 'delete' }));

/**
 * Sends the pending edits of task trees one after the other, in the order in which the user made them, and logs each one.
 * Stored edits leave the draft, failed ones stay in it, except for those of tasks that a colleague has deleted: no retry
 * could store them. Returns a failure, if there was one. If it is a 404, all that can be stored is stored.
 */
export async function postTaskEdits(tasks: TaskRecord[], way: PostOptions = {}): Promise<RequestFailure | undefined> {
  const edits = getState().taskManagerReducer.updateTaskObj;
  const items = new Map(tasks.flatMap(itemsOf).map((item) => [item.record._id, item]));
  let failure: RequestFailure | undefined;
  for (const [key, value] of Object.entries(edits)) {
    const { ids, field } = readUpdateTaskKey(key);
    const item = items.get(ids.at(-1) ?? '');
    const step = item && stepOf(item, field, value, edits, way);
    const { error } = step ? await step.post() : {};
    if (error) {
      logFailure('Error while updating a task : ', error);
      if (!failure || !isDeleted(error)) failure = error;
      if (!isDeleted(error)) continue;
    }
    removeEdit(key, field);
    if (step && !error) await createLog(ids[0], step.log);
  }
  return failure;
}
