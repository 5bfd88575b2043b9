import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { getCommentCount, getTask, getTaskLogs } from '@/domain/tasks/requests';
import { hasOpenIssue } from '@/domain/tasks/standing';
import type { TaskLog, TaskRecord, TaskScreenProps } from '@/domain/tasks/types';
import { useFocusedAppReturn } from '@/navigation/useArrival';
import { useReloadAfterLostAnswer } from '@/navigation/useReloadOnFocus';
import { withDefaults } from '@/services/answerDefaults';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';

/** Reads the answer with a task. `null` means that the task was deleted. */
export function taskOrNone(body: TaskRecord | null): TaskRecord | null | undefined {
  if (!body?._id) return body === null ? null : undefined;
  // A firm's own services may say only in `assignee` who is asked: as an id, or as a record for material requests.
  const { assignee, assignedTo = typeof assignee === 'object' ? assignee.userId : assignee } = body;
  return { ...body, assignedTo };
}

const firstCount = (counts: { commentCount: number }[]) => listOf(counts) && (counts[0]?.commentCount ?? 0);

/** Returns `isUp`, but stays true once `isUp` was true. Only with `reloadsOnFocus` it can become false again. */
export function useStickyFlag(isUp: boolean, reloadsOnFocus: boolean) {
  const [wasUp, setWasUp] = useState(false);
  if (isUp && !wasUp) setWasUp(true);
  return isUp || (wasUp && !reloadsOnFocus);
}

type Options = {
  query?: Parameters<typeof getTask>[1];
  /** Reloads whenever the screen is focused, not only when it opens. */
  reloadsOnFocus?: boolean;
  readLogs?: typeof getTaskLogs;
};

/** Loads a task of any kind, with its log and number of comments. */
export function useTask({ id, initialData }: TaskScreenProps, { query, reloadsOnFocus = false, readLogs = getTaskLogs }: Options = {}) {
  const me = useSignedInUserId();
  const focused = useIsFocused();
  const loaded = useLoaded(id, () => getTask(id, query), taskOrNone, { atOnce: false });
  const logs = useLoaded(id, () => readLogs(id), listOf<TaskLog>, { atOnce: false });
  const comments = useLoaded(id, () => getCommentCount(id), firstCount, { atOnce: false });

  /** Reloads what a new comment changes: the log and the number of comments. */
  const reloadLogAndComments = () => {
    void logs.reload();
    void comments.reload();
  };
  const getData = () => {
    void loaded.reload();
    reloadLogAndComments();
  };
  const visit = reloadsOnFocus && focused;
  const load = useEffectEvent(getData);
  useEffect(() => {
    if (visit || !reloadsOnFocus) load();
  }, [visit, reloadsOnFocus]);
  useFocusedAppReturn(getData);
  useReloadAfterLostAnswer(getData);

  const isLoaded = Boolean(loaded.data);
  /** The task as it was listed (`isListed`), until the latest one is loaded. */
  const task = loaded.data ?? (withDefaults('/api/timelines2/get-all-type-tasks-by-id', { ...initialData }) as TaskRecord);
  return {
    task,
    isListed: !isLoaded,
    /** Whether the task was deleted. */
    isGone: loaded.data === null,
    failed: loaded.failed,
    isLoading: loaded.loading && !isLoaded,
    isAssignee: isLoaded && task.assignedTo === me,
    isAssigner: isLoaded && task.assignedBy === me,
    openIssue: useStickyFlag(isLoaded && hasOpenIssue(task), reloadsOnFocus),
    logs,
    commentCount: comments.data ?? 0,
    reloadLogAndComments,
    getData,
    /** Shows stored changes at once: the reload may fail. */
    showChanges: (changes: Partial<TaskRecord>) => loaded.setData((before) => before && { ...before, ...changes }),
  };
}
