import {
  type NewTask,
  addItem,
  addSubtask,
  changeSubtask,
  editedFrom,
  endSubtask,
  faultsIn,
  startSubtask,
  startTask,
  toSend,
  withOthersEdits,
  withTaskDays,
} from './draft';
import type { TaskRecord } from './types';

const day = (date: number) => new Date(2027, 2, date);
const dateOf = (value: Date | string) => new Date(value).getDate();

/** Returns a task with one subtask, each with its first and last day. */
const planned = ([from, to]: number[], [start, end]: number[]) => {
  const task = addSubtask({ ...startTask('villa', 'asha'), startDate: day(from), endDate: day(to) });
  return changeSubtask(task, task.subTasks[0].key, (subtask) => ({
    ...subtask,
    subTaskStartData: day(start),
    subTaskEndDate: day(end),
  }));
};
const daysIn = ({ startDate, endDate, numberOfDays, subTasks: [subtask] }: NewTask) => ({
  task: [dateOf(startDate), dateOf(endDate), numberOfDays],
  subtask: [dateOf(subtask.subTaskStartData), dateOf(subtask.subTaskEndDate)],
});

// In this month the clocks change on the 28th.
test.each([
  ['a due day after the start', [10, 10], [10, 10], { endDate: day(13) }, [10, 13, 3], [10, 10]],
  ['the days around a change of the clocks', [27, 27], [27, 27], { endDate: day(29) }, [27, 29, 2], [27, 27]],
  ['a start after the due day', [10, 12], [10, 12], { startDate: day(20) }, [20, 20, 0], [20, 20]],
  ["a start after a subtask's", [10, 20], [11, 18], { startDate: day(15) }, [15, 20, 5], [15, 18]],
  ['an earlier start', [10, 20], [11, 18], { startDate: day(5) }, [5, 20, 15], [11, 18]],
  ["a due day before a subtask's end", [10, 20], [11, 18], { endDate: day(15) }, [10, 15, 5], [11, 15]],
  ["a due day before a subtask's start", [10, 20], [16, 18], { endDate: day(12) }, [10, 12, 2], [16, 16]],
  ['a later due day', [10, 20], [11, 18], { endDate: day(25) }, [10, 25, 15], [11, 18]],
])('%s', (_what, task, subtask, days, expectedTask, expectedSubtask) => {
  expect(daysIn(withTaskDays(planned(task, subtask), days))).toEqual({ task: expectedTask, subtask: expectedSubtask });
});

test("a subtask's end is never before its start", () => {
  const [subtask] = planned([10, 20], [12, 14]).subTasks;
  const days = [startSubtask(subtask, day(16)), endSubtask(subtask, day(11)), endSubtask(subtask, day(18))];
  expect(days.map((one) => [dateOf(one.subTaskStartData), dateOf(one.subTaskEndDate)])).toEqual([[16, 16], [12, 12], [12, 18]]);
});

const item = (itemName: string, category: string) => ({ ...addItem([])[0], itemName, category });
const [full, unnamed, uncategorised] = [item('Level', '2'), item('', '2'), item(' ', '')];
const named = { subTaskName: 'Primer', subTaskAssignedTo: 'arjun', checkList: [full] };

const OWN = 'Checklist empty field not allowed!';
const SUBTASK = 'Subtask Name and Assigned to required!';
const NESTED = "Subtask's Checklist empty field not allowed!";

test.each([
  [[], [], []],
  [[full], [named], []],
  [[full, uncategorised], [named], [OWN]],
  [[], [{ ...named, subTaskName: '' }], [SUBTASK]],
  [[unnamed], [named, { ...named, subTaskAssignedTo: '', checkList: [unnamed] }], [OWN, SUBTASK, NESTED]],
])('checklist %j, subtasks %j: %j', (checkList, subtasks, faults) => {
  const [blank] = addSubtask(startTask('villa', 'asha')).subTasks;
  expect(faultsIn({ checkList, subTasks: subtasks.map((subtask) => ({ ...blank, ...subtask })) })).toEqual(faults);
});

test('a new task is sent with all its fields, also those never filled, and nothing of the form', () => {
  const task = addSubtask(addSubtask(startTask('villa', 'asha')));
  const [first, second] = task.subTasks;
  expect(first.key).not.toBe(second.key);
  const sent = toSend(changeSubtask(task, second.key, (subtask) => ({ ...subtask, subTaskName: 'Primer' })));
  expect(Object.keys(sent)).toEqual(
    ['taskName', 'assignedBy', 'assignedTo', 'notes', 'fileLink', 'startDate', 'endDate', 'numberOfDays'].concat(
      ['subTasks', 'checkList', 'priority', 'predecessorTaskId', 'projectId'],
    ),
  );
  expect(sent).toMatchObject({ notes: [{ text: '' }], fileLink: [], checkList: [], predecessorTaskId: '', numberOfDays: 0 });
  expect(sent.subTasks.map(({ subTaskName }) => subTaskName)).toEqual(['', 'Primer']);
  expect(sent.subTasks[0]).not.toHaveProperty('key');
});

test('the editor takes up a task as it is planned', () => {
  const task = {
    taskName: 'Paint',
    assignedTo: 'arjun',
    assignedToName: 'Arjun',
    projectId: { _id: 'villa', name: 'Villa' },
    plannedDate: day(10).toISOString(),
    plannedEndDate: day(13).toISOString(),
    startDate: day(11).toISOString(),
    notes: [{ text: 'Two coats' }, { text: 'later' }],
    priority: 2,
  };
  expect(editedFrom(task as TaskRecord, 'asha')).toEqual({
    taskName: 'Paint',
    assignedBy: 'asha',
    assignedTo: 'arjun',
    assignedToName: 'Arjun',
    notes: [{ text: 'Two coats' }],
    fileLink: [],
    startDate: day(10),
    endDate: day(13),
    numberOfDays: 3,
    checkList: [],
    priority: 2,
    projectId: 'villa',
  });
  const unplanned = { ...task, plannedDate: undefined, plannedEndDate: '', endDate: day(15).toISOString() };
  expect(editedFrom(unplanned as unknown as TaskRecord, 'asha')).toMatchObject({ startDate: day(11), endDate: day(15) });
});

test.each([
  ['', '', 'theirs', 'theirs'],
  ['', 'mine', 'theirs', 'theirs\nmine'],
  ['', 'mine', 'theirs\nmine', 'theirs\nmine'],
  ['old', 'mine', 'old', 'mine'],
  ['old', 'mine', '', 'mine'],
  ['old', '', 'old', ''],
  ['old', '', 'theirs', 'theirs'],
])('of the note "%s", changed to "%s" while it became "%s" elsewhere, %j is sent', (before, own, theirs, expected) => {
  const task = (text: string) => ({ taskName: 'Tiles', notes: [{ text }], plannedDate: day(1), plannedEndDate: day(2) }) as unknown as TaskRecord;
  const read = editedFrom({ ...task(before), projectId: 'villa' }, 'asha');
  const sent = withOthersEdits({ ...read, notes: [{ text: own }] }, read, { ...task(theirs), projectId: 'villa' });
  expect(sent.notes).toEqual([{ text: expected }]);
});
