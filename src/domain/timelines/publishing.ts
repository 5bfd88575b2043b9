import { createLog } from '@/services/logs';
import { logFailure, type RequestFailure } from '@/services/requests';
import { getState } from '@/store';
import type { TimelineEditValue } from '@/store/timeline/types';
import { logText } from '../tasks/logText';
import { attachFiles } from '../tasks/posting';
import { addSubTaskNote, addTaskNote, editSubTask, editTask } from '../tasks/requests';
import { fieldNameOf, fieldOf, itemsOf, type TreeItem } from '../tasks/tree';
import type { FileEntry } from '../tasks/types';
import { keepEdits, publishingOrder, readTimelineEditKey, recordFields, type TimelineField } from './edits';
import { renameTimeline } from './requests';

/** Days are sent as texts. */
type Sent = Exclude<TimelineEditValue, Date>;
type Step = { post: () => Promise<{ error?: RequestFailure }>; log?: string };

const logLines: Record<TimelineField, (name: string, value: never) => string> = {
  TN: logText.renamed,
  AT: logText.assigned,
  SD: (name, day: string) => logText.planned(name, 'start', new Date(day)),
  ED: (name, day: string) => logText.planned(name, 'end', new Date(day)),
  N: logText.note,
  F: logText.files,
};

/** The task or subtask of the loaded timeline that an edit is about. */
export const editedItem = (key: string): TreeItem | undefined =>
  getState()
    .timelineReducer.singleTimelineTasksArr.flatMap(itemsOf)
    .find(({ record }) => record._id === readTimelineEditKey(key).ids.at(-1));

/** Nothing when what was edited has gone, or when a name or the files are again what they were. */
function stepOf(key: string, value: Sent): Step | undefined {
  const { kind, timelineId, ids, field } = readTimelineEditKey(key);
  if (kind === 'T') return { post: () => renameTimeline(timelineId, String(value)) };
  const item = editedItem(key);
  if (!item) return undefined;
  const name = fieldOf(item, 'name');
  if (field === 'TN' && value === name) return undefined;

  const [taskId, subTaskId] = ids;
  const isTask = kind === 'MT';
  const log = logLines[field](name, value as never);
  if (field === 'F') {
    const files = value as FileEntry[];
    return files.length > 0 ? { log, post: () => attachFiles(item, files) } : undefined;
  }
  if (field === 'N') {
    const text = String(value);
    return { log, post: () => (isTask ? addTaskNote(taskId, text) : addSubTaskNote({ taskId, subTasksId: subTaskId }, text)) };
  }
  const changes = { [fieldNameOf(kind, recordFields[field])]: value };
  return { log, post: () => (isTask ? editTask({ taskId }, changes) : editSubTask({ taskId, subTaskId }, changes)) };
}

/**
 * Sends the pending edits of a timeline, one after the other, each with a line in its task's log.
 * Those that fail stay pending, alone. Gives whether all are stored.
 */
export async function publishEdits(): Promise<boolean> {
  const edits: Record<string, Sent> = JSON.parse(JSON.stringify(getState().timelineReducer.editTimelineObj));
  const failed = new Set<string>();
  for (const key of publishingOrder(edits)) {
    const step = stepOf(key, edits[key]);
    if (!step) continue;
    const { error } = await step.post();
    if (error) {
      logFailure('Error while publishing a timeline : ', error);
      failed.add(key);
    } else if (step.log) {
      await createLog(readTimelineEditKey(key).ids[0], step.log);
    }
  }
  if (failed.size > 0) keepEdits(Object.fromEntries(Object.entries(edits).filter(([key]) => failed.has(key))));
  return failed.size === 0;
}
