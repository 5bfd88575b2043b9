import { createLog } from '@/services/logs';
import { logFailure, type RequestFailure } from '@/services/requests';
import { getState } from '@/store';
import type { TimelineEditValue } from '@/store/timeline/types';
import { logText } from '../tasks/logText';
import { attachFiles } from '../tasks/posting';
import { addSubTaskNote, addTaskNote, editSubTask, editTask } from '../tasks/requests';
import { projectOf } from '../tasks/standing';
import { fieldNameOf, fieldOf, itemsOf, type TreeItem } from '../tasks/tree';
import type { FileEntry } from '../tasks/types';
import { publishingOrder, readTimelineEditKey, recordFields, replaceEdits, timelineEditKey, type TimelineField } from './edits';
import { renameTimeline } from './requests';

/** The value of an edit as the app sends it: a date becomes a text. */
type SentValue = Exclude<TimelineEditValue, Date>;
type Step = { post: () => Promise<{ error?: RequestFailure }>; logs?: string[] };

const logLines: Record<TimelineField, (name: string, value: never) => string> = {
  TN: logText.renamed,
  AT: logText.assigned,
  SD: (name, day: string) => logText.planned(name, 'start', new Date(day)),
  ED: (name, day: string) => logText.planned(name, 'end', new Date(day)),
  N: logText.note,
  F: logText.files,
};

/** Returns the task or subtask of the loaded timeline that an edit changes. */
export const editedItem = (key: string): TreeItem | undefined =>
  getState()
    .timelineReducer.singleTimelineTasksArr.flatMap(itemsOf)
    .find(({ record }) => record._id === readTimelineEditKey(key).ids.at(-1));

/** Returns the tasks and subtasks with pending edits, by id, with their new names and assignees. */
export function editedTasks() {
  const edits = getState().timelineReducer.editTimelineObj;
  const tasks = Object.keys(edits).flatMap((key) => {
    const { timelineId } = readTimelineEditKey(key);
    const item = editedItem(key);
    if (!item) return [];
    const shown = (field: 'TN' | 'AT') =>
      String(edits[timelineEditKey(timelineId, item, field)] ?? fieldOf(item, recordFields[field]));
    const { _id: projectId, name: projectName } = projectOf(item.record);
    return [[item.record._id, { taskName: shown('TN'), assignedTo: shown('AT'), projectId, projectName }]] as const;
  });
  return new Map(tasks);
}

const days: TimelineField[] = ['SD', 'ED'];

/** Returns the edits that go into one request. Start and end go together: the services refuse a start after the old end. */
function editsSentWith(key: string, edits: Record<string, SentValue>): string[] {
  const { field } = readTimelineEditKey(key);
  if (!days.includes(field)) return [key];
  return days.map((day) => key.slice(0, -field.length) + day).filter((one) => one in edits);
}

/**
 * Returns the request and the log texts for these edits. Returns undefined if the item was deleted, or if the name or files
 * are unchanged after all.
 */
function stepOf(keys: string[], edits: Record<string, SentValue>): Step | undefined {
  const [key] = keys;
  const value = edits[key];
  const { kind, timelineId, ids, field } = readTimelineEditKey(key);
  if (kind === 'T') return { post: () => renameTimeline(timelineId, String(value)) };
  const item = editedItem(key);
  if (!item) return undefined;
  const name = fieldOf(item, 'name');
  if (field === 'TN' && value === name) return undefined;

  const [taskId, subTaskId] = ids;
  const isTask = kind === 'MT';
  const logs = keys.map((one) => logLines[readTimelineEditKey(one).field](name, edits[one] as never));
  if (field === 'F') {
    const files = value as FileEntry[];
    return files.length > 0 ? { logs, post: () => attachFiles(item, files) } : undefined;
  }
  if (field === 'N') {
    const text = String(value);
    return { logs, post: () => (isTask ? addTaskNote(taskId, text) : addSubTaskNote({ taskId, subTasksId: subTaskId }, text)) };
  }
  const changes = Object.fromEntries(
    keys.map((one) => [fieldNameOf(kind, recordFields[readTimelineEditKey(one).field as keyof typeof recordFields]), edits[one]]),
  );
  return { logs, post: () => (isTask ? editTask({ taskId }, changes) : editSubTask({ taskId, subTaskId }, changes)) };
}

/**
 * Sends the pending edits of a timeline one after the other, and logs each. Only those that fail stay pending. Returns the
 * last failure.
 */
export async function publishEdits(): Promise<RequestFailure | undefined> {
  const edits: Record<string, SentValue> = JSON.parse(JSON.stringify(getState().timelineReducer.editTimelineObj));
  const sent = new Set<string>();
  const failed = new Set<string>();
  let failure: RequestFailure | undefined;
  for (const key of publishingOrder(edits)) {
    if (sent.has(key)) continue;
    const keys = editsSentWith(key, edits);
    for (const one of keys) sent.add(one);
    const step = stepOf(keys, edits);
    if (!step) continue;
    const { error } = await step.post();
    if (error) {
      logFailure('Error while publishing a timeline : ', error);
      for (const one of keys) failed.add(one);
      failure = error;
      continue;
    }
    for (const log of step.logs ?? []) await createLog(readTimelineEditKey(key).ids[0], log);
  }
  if (failure) replaceEdits(Object.fromEntries(Object.entries(edits).filter(([key]) => failed.has(key))));
  return failure;
}
