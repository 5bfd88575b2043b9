import { useEffect, useEffectEvent } from 'react';
import { ErrorAlert, notStoredOrConflict, notStoredWithReason, SuccessAlert, SweetAlert } from '@/components/feedback/snackbar';
import type { AnsweredList } from '@/domain/tasks/answers';
import { editChecklist, getTask } from '@/domain/tasks/requests';
import { isCompleted } from '@/domain/tasks/standing';
import type { TaskRecord, TaskScreenProps } from '@/domain/tasks/types';
import { progressChanges, workOf, type WorkReport, type WorkUnit } from '@/domain/tasks/work';
import { useLoaded } from '@/services/loading';
import { isConflict, type RequestResult } from '@/services/requests';
import { after, useLater } from '@/services/timing';
import { taskOrNone, useTask } from '../useTask';
import type { WorkItem } from './workItems';

/** An update as the user sends it. */
export type Update = {
  report: WorkReport;
  links: string[];
  /** Missing if the user has changed no answer. */
  answered?: AnsweredList;
};

/** Which part of an update was stored. Undefined after a failure. */
export type StoredPart = 'progress' | 'checklist' | undefined;

function filesOf({ fileLink }: TaskRecord, { sendsFiles }: WorkItem, links: string[]) {
  const added = links.map((link) => ({ link }));
  if (sendsFiles === 'the new ones in updateFileLink') return { updateFileLink: added };
  // Older records have a text instead of an empty list.
  return { fileLink: [...(Array.isArray(fileLink) ? fileLink : []), ...added] };
}

/** Loads a work item with all that its screen shows, and stores the user's changes. */
export function useWorkItem(item: WorkItem, props: TaskScreenProps) {
  const { setLoading } = props;
  const later = useLater();
  const later300 = (run: () => void) => later(300, run);

  const loaded = useTask(props, { query: item.query, reloadsOnFocus: item.loads === 'at each visit' });
  const { task, showChanges } = loaded;
  const { task_id: parentId = '' } = task;
  const parent = useLoaded(parentId, () => getTask(parentId, item.mainTask), taskOrNone, { atOnce: false });
  const isWanted = item.mainTask !== undefined && parentId !== '';
  const loadParent = useEffectEvent(parent.reload);
  useEffect(() => {
    if (isWanted) void loadParent();
  }, [isWanted]);

  const getData = () => {
    loaded.getData();
    if (isWanted) void parent.reload();
  };
  const work = workOf(task);

  const say = (text: string, kind: 'success' | 'error') =>
    after(300, () => {
      if (item.messagesAt === 'bottom') SweetAlert(text, kind);
      else if (kind === 'success') SuccessAlert(text);
      else ErrorAlert(text);
    });

  /** Runs a request behind a loading overlay. Returns whether it succeeded. */
  const store = async (what: string, request: () => Promise<RequestResult<unknown>>) => {
    setLoading(true);
    const { error } = await request();
    setLoading(false);
    if (error) (isConflict(error) ? notStoredWithReason : notStoredOrConflict)(`error from ${what} : `, error);
    // The services refuse changes to a task that a colleague has deleted or changed: reload to show that.
    if (error?.response) getData();
    return !error;
  };

  async function updateUnitFunction({ unit }: WorkUnit, total: number): Promise<boolean> {
    const changes = { uomType: unit, uomTotalWork: total, isUpdatedFirstTime: true };
    if (!(await store('unit update', () => item.save(task, changes, 'unit')))) return false;
    showChanges(changes);
    say('Unit For Work Updated Successfully!', 'success');
    later300(getData);
    return true;
  }

  /** Sends an update: first the checklist, then the progress. After a failure the user can send all of it again. */
  async function updateTaskFunction({ report, links, answered }: Update): Promise<StoredPart> {
    // Services that store only the percentage would lose a report of less than one percent.
    const rises = report.progress > work.savedPercent || (work.isKept && Number(report.workDoneToday) > 0);
    if (!rises && !(answered && (item.checklist?.isSavedWithoutProgress || isCompleted(task)))) {
      say(item.nothingChanged, 'error');
      return undefined;
    }
    if (answered) {
      const save = async () => {
        const result = await editChecklist(task._id, answered);
        if (result.data) showChanges({ checkList: result.data });
        return result;
      };
      if (!(await store('checklist update', save))) return undefined;
    }
    if (!rises) {
      say('Checklist Updated Successfully!', 'success');
      later(600, getData);
      return 'checklist';
    }
    const changes = progressChanges(task, work, report);
    const sent = { ...changes, ...filesOf(task, item, links) };
    if (!(await store('task update', () => item.save(task, sent, 'progress')))) return undefined;
    const { uomType, uomTotalWork, status, totalWorkDone } = changes;
    showChanges({
      uomType,
      uomTotalWork,
      status: status ?? task.status,
      progress: `${report.progress}%`,
      isUpdatedFirstTime: true,
      ...(work.isKept && { totalWorkDone }),
    });
    item.notify?.(task, changes.status === 2, parent.data);
    later(item.reloadsAfter ?? 300, getData);
    return 'progress';
  }

  return {
    ...loaded,
    work,
    parent: parent.data ?? undefined,
    getData,
    store,
    updateUnitFunction,
    updateTaskFunction,
  };
}
