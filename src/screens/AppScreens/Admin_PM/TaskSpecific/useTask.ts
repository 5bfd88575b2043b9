import { useEffect } from 'react';
import { getCommentCount, getTask, getTaskLogs } from '@/domain/tasks/requests';
import type { TaskLog, TaskRecord, TaskScreenProps } from '@/domain/tasks/types';
import { listOf, useLoaded } from '@/services/loading';

const recordOrNone = (task: TaskRecord | null) => (task === null || task._id ? task : undefined);

const firstCount = (counts: { commentCount: number }[]) => listOf(counts) && (counts[0]?.commentCount ?? 0);

/** What the screen of every kind of task loads, once when it opens. */
export function useTask({ id, initialData, setLoading }: TaskScreenProps) {
  const record = useLoaded(id, () => getTask(id), recordOrNone);
  const logs = useLoaded(id, () => getTaskLogs(id), listOf<TaskLog>);
  const comments = useLoaded(id, () => getCommentCount(id), firstCount);
  useEffect(() => setLoading(record.loading), [record.loading]);

  /** What a comment changes. */
  const reloadTalk = () => {
    void comments.reload();
    void logs.reload();
  };
  return {
    /** The listed one until the task itself is there. */
    task: record.data ?? initialData,
    /** The task itself, as soon as it is there. */
    loaded: record.data ?? undefined,
    /** Somebody has deleted it. */
    isGone: record.data === null,
    logs,
    commentCount: comments.data,
    reloadTalk,
    getData: () => {
      void record.reload();
      reloadTalk();
    },
  };
}
