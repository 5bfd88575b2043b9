import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ErrorAlert, SuccessAlert, SweetAlert } from '@/components/feedback/snackbar';
import { editChecklist, getCommentCount, getTask, getTaskLogs } from '@/domain/tasks/requests';
import { hasOpenIssue } from '@/domain/tasks/standing';
import type { ChecklistEntry, TaskLog, TaskRecord, TaskScreenProps } from '@/domain/tasks/types';
import { progressChanges, type WorkReport, type WorkUnit, workOf } from '@/domain/tasks/work';
import { listOf, useLoaded } from '@/services/loading';
import { logFailure, type RequestResult } from '@/services/requests';
import { useSignedInUserId } from '@/services/signedInUser';
import { after, useLater } from '@/services/timing';
import type { WorkItem } from './workItems';

/** What is sent of an update. */
export type Update = {
  report: WorkReport;
  links: string[];
  /** Nothing while no answer was changed. */
  checkList?: ChecklistEntry[];
};

/** Null is a task that is gone. */
const taskOrNone = (body: TaskRecord | null) => (body === null || body._id ? body : undefined);

/** Where a flag doesn't follow each load, it stays once it is up. */
function useFlag(isUp: boolean, follows: boolean) {
  const [wasUp, setWasUp] = useState(false);
  if (isUp && !wasUp) setWasUp(true);
  return isUp || (wasUp && !follows);
}

const withFiles = ({ fileLink }: TaskRecord, { filesIn }: WorkItem, links: string[]) => {
  const added = links.map((link) => ({ link }));
  // Older records have a text in the place of no files.
  const before = filesIn === 'fileLink' && Array.isArray(fileLink) ? fileLink : [];
  return { [filesIn]: [...before, ...added] };
};

/** Loads a work item with all that its screen shows, and stores what is changed there. */
export function useWorkItem(item: WorkItem, { id, initialData, setLoading }: TaskScreenProps) {
  const me = useSignedInUserId();
  const focused = useIsFocused();
  const later = useLater();
  const later300 = (run: () => void) => later(300, run);

  const loaded = useLoaded(id, () => getTask(id, item.query), taskOrNone, { atOnce: false });
  const task = loaded.data ?? initialData;
  const logs = useLoaded(task._id, () => getTaskLogs(task._id), listOf<TaskLog>, { atOnce: false });
  const count = useLoaded(
    task._id,
    () => getCommentCount(task._id),
    ([first]: { commentCount: number }[]) => first.commentCount,
    { atOnce: false },
  );
  const { task_id: parentId = '' } = task;
  const parent = useLoaded(parentId, () => getTask(parentId, item.parentQuery), taskOrNone, { atOnce: false });

  const reloadTalk = () => {
    void logs.reload();
    void count.reload();
  };
  const getData = () => {
    void loaded.reload();
    if (item.showsParent && parentId) void parent.reload();
    reloadTalk();
  };
  const follows = item.loads === 'at each return';
  const visit = follows && focused;
  useEffect(() => {
    if (visit || !follows) getData();
  }, [visit]);

  const isLoaded = Boolean(loaded.data);
  const isAssignee = useFlag(isLoaded && task.assignedTo === me, follows);
  const isAssigner = useFlag(isLoaded && task.assignedBy === me, follows);
  const openIssue = useFlag(isLoaded && hasOpenIssue(task), follows);
  const work = workOf(task);

  const say = (text: string, kind: 'success' | 'error') =>
    after(300, () => {
      if (item.messages === 'at the bottom') SweetAlert(text, kind);
      else if (kind === 'success') SuccessAlert(text);
      else ErrorAlert(text);
    });

  /** What was stored shows at once, also when the task can't be loaded again. */
  const renew = (changes: Partial<TaskRecord>) => loaded.setData((before) => before && { ...before, ...changes });

  /** Covers the screen until the answer is there, and tells whether it is stored. */
  const store = async (what: string, request: () => Promise<RequestResult<unknown>>) => {
    setLoading(true);
    const { error } = await request();
    setLoading(false);
    if (error) logFailure(`error from ${what} : `, error);
    return !error;
  };

  async function updateUnitFunction({ unit }: WorkUnit, total: number): Promise<boolean> {
    const changes = { uomType: unit, uomTotalWork: total, isUpdatedFirstTime: true };
    if (!(await store('unit update', () => item.edit(task, changes, 'unit')))) return false;
    renew(changes);
    say('Unit For Work Updated Successfully!', 'success');
    later300(getData);
    return true;
  }

  /** Gives what was stored; after a failure nothing, and everything can be sent again. */
  async function updateTaskFunction({ report, links, checkList }: Update): Promise<'progress' | 'checklist' | undefined> {
    const rises = report.progress > work.saved;
    if (!rises && !(checkList && item.storesChecklistAlone)) {
      say(item.nothingChanged, 'error');
      return undefined;
    }
    if (checkList) {
      if (!(await store('checklist update', () => editChecklist(task._id, checkList)))) return undefined;
      renew({ checkList });
    }
    if (!rises) {
      say('Checklist Updated Successfully!', 'success');
      later(600, getData);
      return 'checklist';
    }
    const changes = progressChanges(task, work, report);
    const sent = { ...changes, ...withFiles(task, item, links) };
    if (!(await store('task update', () => item.edit(task, sent, 'progress')))) return undefined;
    const { uomType, uomTotalWork, status = task.status } = changes;
    renew({ uomType, uomTotalWork, status, progress: `${report.progress}%`, isUpdatedFirstTime: true });
    item.notify(task, changes.status === 2, parent.data);
    later300(getData);
    return 'progress';
  }

  return {
    task,
    /** Nobody has it any more. */
    isGone: loaded.data === null,
    failed: loaded.failed,
    isLoading: loaded.loading && !isLoaded,
    work,
    logs,
    commentCount: count.data ?? 0,
    parent: parent.data ?? undefined,
    isAssignee,
    isAssigner,
    openIssue,
    getData,
    reloadTalk,
    store,
    updateUnitFunction,
    updateTaskFunction,
  };
}
