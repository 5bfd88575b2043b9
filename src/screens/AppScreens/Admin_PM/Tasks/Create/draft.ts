import dayjs from 'dayjs';
import { randomUUID } from 'expo-crypto';
import { sizeText } from '@/domain/drawings/names';
import type { OldChecklistEntry, OldSubtask, OldTask, UploadedAttachment } from '@/domain/tasks/types';
import type { PickedFile } from '@/platform/documentPicker';
import { today } from '@/services/days';

/** '' means no priority. */
export type Priority = '' | 'high' | 'medium' | 'low';

export const priorityCodes: Record<Priority, number> = { high: 3, medium: 2, low: 1, '': 0 };

export const startTask = (assignedBy: string): OldTask => ({
  taskName: '',
  assignedBy,
  assignedTo: '',
  notes: [{ text: '' }],
  fileLink: [],
  startDate: today(),
  endDate: dayjs().startOf('day').hour(23).minute(59).second(59).millisecond(59).toDate(),
  numberOfDays: '0',
  subTasks: [],
  checkList: [],
  priority: 0,
  predecessorTaskId: '',
  projectId: '',
});

const daysBetween = (start: Date, end: Date) => dayjs(end).diff(start, 'day');

export const withStart = (task: OldTask, startDate: Date): OldTask => ({
  ...task,
  startDate,
  endDate: startDate,
  numberOfDays: '0',
});

export const withEnd = (task: OldTask, endDate: Date): OldTask => ({
  ...task,
  endDate,
  numberOfDays: String(Math.max(0, daysBetween(task.startDate, endDate))),
});

/** Sets the number of days as the user types it, and moves the end date to match. */
export function withDayCount(task: OldTask, typed: string): OldTask {
  const count = Number.parseInt(typed, 10) || 0;
  const endDate = dayjs(task.startDate).add(Math.max(0, count), 'day').toDate();
  return { ...task, endDate, numberOfDays: count > 0 ? String(count) : typed };
}

export const newSubtask = (day: Date): OldSubtask => ({
  subTaskName: '',
  subTaskAssignedTo: '',
  subTaskAssignedBy: '',
  subTaskNotes: [],
  subTaskFileLink: [],
  subTaskfileName: [],
  subTaskStartData: day,
  subTaskEndDate: day,
  subTaskNumberOfDays: 0,
  checkList: [],
  priority: 0,
  subTaskPredecessorTaskId: '',
  notes: [],
  id: randomUUID(),
});

export const withSubtaskStart = (subtask: OldSubtask, day: Date): OldSubtask => ({
  ...subtask,
  subTaskStartData: day,
  subTaskEndDate: day,
  subTaskNumberOfDays: 0,
});

export const withSubtaskEnd = (subtask: OldSubtask, day: Date): OldSubtask => ({
  ...subtask,
  subTaskEndDate: day,
  subTaskNumberOfDays: daysBetween(subtask.subTaskStartData, day),
});

export const newItem = (assignedTo: string): OldChecklistEntry => ({
  itemName: '',
  assignedTo,
  priority: 0,
  category: '',
  type: '',
  form: '',
  id: randomUUID(),
});

export const changeOne = <Entry extends { id: string }>(entries: Entry[], id: string, change: (entry: Entry) => Entry) =>
  entries.map((entry) => (entry.id === id ? change(entry) : entry));

export const without = <Entry extends { id: string }>(entries: Entry[], id: string) =>
  entries.filter((entry) => entry.id !== id);

export function attachmentOf({ name, type, size }: PickedFile, link: string): UploadedAttachment {
  // Photos have no size here. They are reduced to much less than 1 MB, which `sizeText` shows as "1 MB".
  const fileSize = sizeText(size ?? 1);
  return { fileLink: link, link, fileName: name, fileSize, fileType: type, type: 1, uuId: randomUUID() };
}
