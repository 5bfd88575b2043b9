import dayjs from 'dayjs';
import { randomUUID } from 'expo-crypto';
import { calculateNumberOfDays } from '@/services/dates';
import { today } from '@/services/days';
import { mergeEdits, mergeFields } from '@/services/mergeEdits';
import { plannedDays, projectOf } from './standing';
import type { ChecklistEntry, CreateTaskObj, EditedTask, SubtaskEntry, TaskRecord } from './types';

/** A subtask in the form. Its `key` stays the same when other subtasks are removed. The app never sends it. */
export type DraftSubtask = SubtaskEntry & { key: string };
export type NewTask = Omit<CreateTaskObj, 'subTasks'> & { subTasks: DraftSubtask[] };

/** The fields that the forms for new and for existing tasks share. */
export type TaskDraft = Omit<CreateTaskObj, 'subTasks' | 'predecessorTaskId'>;

const laterOf = <Day extends Date | string>(one: Day, other: Day) => (dayjs(one).isAfter(other) ? one : other);

export const startTask = (projectId: string, assignedBy: string): NewTask => ({
  taskName: '',
  assignedBy,
  assignedTo: '',
  notes: [{ text: '' }],
  fileLink: [],
  startDate: today(),
  endDate: today(),
  numberOfDays: 0,
  subTasks: [],
  checkList: [],
  priority: 0,
  predecessorTaskId: '',
  projectId,
});

/** Returns the values with which the editor opens a task. */
export function editedFrom(task: TaskRecord, assignedBy: string): EditedTask {
  const { taskName = '', assignedTo = '', assignedToName = '', notes, fileLink, checkList, priority } = task;
  const { start, end } = plannedDays(task);
  return withDays(
    {
      taskName,
      assignedBy,
      assignedTo,
      notes: [{ text: notes?.[0]?.text ?? '' }],
      fileLink: fileLink ?? [],
      startDate: start ? new Date(start) : today(),
      endDate: end ? new Date(end) : today(),
      numberOfDays: 0,
      checkList: checkList ?? [],
      priority: [1, 2, 3].includes(priority) ? priority : 0,
      projectId: projectOf(task)._id,
      assignedToName,
    },
    {},
  );
}

/** Merges the user's edit of a note into the stored one. If others have rewritten it since it was `read`, both texts stay. */
function mergedNote(stored: string, read: string, own: string): string {
  if (own === read) return stored;
  if (stored === read || stored === '') return own;
  // After a lost answer, the stored note already ends with the user's text.
  return own === '' || stored.endsWith(own) ? stored : `${stored}\n${own}`;
}

/** Returns the task to send. Merges in what others have changed, attached or answered since the user's copy was `read`. */
export function withOthersEdits(edited: EditedTask, read: EditedTask, latest: TaskRecord): EditedTask {
  const stored = editedFrom(latest, edited.assignedBy);
  const known = new Set(read.checkList.map(({ _id }) => _id));
  // A new item has no id until it is stored. On a retry after a lost answer, its name and category identify it.
  const idOf = ({ _id, itemName, category }: ChecklistEntry) => (known.has(_id) ? _id : `${itemName} ${category}`);
  const merged = mergeFields(stored, read, edited);
  // Screens show only the first note.
  const [note, noteBefore, ownNote] = [stored, read, edited].map(({ notes }) => notes[0].text);
  const notes = [{ text: mergedNote(note, noteBefore, ownNote) }];
  // Empty the answer to a question whose category changes: that answer, or its placeholder, would count in the new category, too.
  const categoryOf = new Map(stored.checkList.map(({ _id, category }) => [_id, Number(category)]));
  const checkList = mergeEdits(stored.checkList, read.checkList, edited.checkList, idOf).map((item) =>
    categoryOf.get(item._id) === Number(item.category) ? item : { ...item, type: '' },
  );
  return withDays({ ...merged, notes, checkList }, {});
}

type Days = Partial<Pick<TaskDraft, 'startDate' | 'endDate'>>;

/** Changes the days of a task, and keeps the end from coming before the start. */
export function withDays<Draft extends TaskDraft>(draft: Draft, days: Days): Draft {
  const { startDate, endDate } = { ...draft, ...days };
  const end = laterOf(endDate, startDate);
  return { ...draft, startDate, endDate: end, numberOfDays: calculateNumberOfDays(startDate, end) };
}

/** Like `withDays`, and keeps the subtasks within the task's new days. */
export function withTaskDays(draft: NewTask, days: Days): NewTask {
  const task = withDays(draft, days);
  const subTasks = task.subTasks.map((subtask) => {
    const started = dayjs(task.startDate).isAfter(subtask.subTaskStartData) ? startSubtask(subtask, task.startDate) : subtask;
    return dayjs(task.endDate).isBefore(started.subTaskEndDate) ? endSubtask(started, task.endDate) : started;
  });
  return { ...task, subTasks };
}

export const startSubtask = <Entry extends SubtaskEntry>(subtask: Entry, day: Date | string): Entry => ({
  ...subtask,
  subTaskStartData: day,
  subTaskEndDate: laterOf(subtask.subTaskEndDate, day),
});
export const endSubtask = <Entry extends SubtaskEntry>(subtask: Entry, day: Date | string): Entry => ({
  ...subtask,
  subTaskEndDate: laterOf(day, subtask.subTaskStartData),
});

export const addSubtask = (draft: NewTask): NewTask => ({
  ...draft,
  subTasks: [
    ...draft.subTasks,
    {
      key: randomUUID(),
      subTaskName: '',
      subTaskAssignedTo: '',
      subTaskAssignedBy: draft.assignedBy,
      subTaskNotes: [],
      subTaskFileLink: [],
      subTaskfileName: [],
      subTaskStartData: draft.startDate,
      subTaskEndDate: draft.endDate,
      subTaskNumberOfDays: 0,
      checkList: [],
      priority: 0,
      subTaskPredecessorTaskId: '',
      notes: [],
    },
  ],
});

/** Changes one subtask of the current draft. Does nothing if the subtask has been removed meanwhile. */
export const changeSubtask = (draft: NewTask, key: string, change: (subtask: DraftSubtask) => DraftSubtask): NewTask => ({
  ...draft,
  subTasks: draft.subTasks.map((subtask) => (subtask.key === key ? change(subtask) : subtask)),
});

export const addItem = (checkList: ChecklistEntry[]): ChecklistEntry[] => [
  ...checkList,
  { itemName: '', assignedTo: '', priority: 0, category: '', type: '', form: '' },
];

const hasGaps = (checkList: ChecklistEntry[]) => checkList.some(({ itemName, category }) => itemName === '' || category === '');

/** Returns the reasons why a task can't be sent, as the user reads them. Nobody would be asked a question without a category. */
export const faultsIn = ({ checkList, subTasks }: Pick<CreateTaskObj, 'checkList' | 'subTasks'>): string[] =>
  [
    hasGaps(checkList) && 'Checklist empty field not allowed!',
    subTasks.some(({ subTaskName, subTaskAssignedTo }) => subTaskName === '' || subTaskAssignedTo === '') &&
      'Subtask Name and Assigned to required!',
    subTasks.some((subtask) => hasGaps(subtask.checkList)) && "Subtask's Checklist empty field not allowed!",
  ].filter((fault) => fault !== false);

export const toSend = (draft: NewTask): CreateTaskObj => ({
  ...draft,
  subTasks: draft.subTasks.map(({ key: _key, ...subtask }) => subtask),
});
