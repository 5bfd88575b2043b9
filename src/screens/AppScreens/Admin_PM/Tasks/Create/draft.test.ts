import {
  attachmentOf,
  newSubtask,
  startTask,
  withDayCount,
  withEnd,
  withStart,
  withSubtaskEnd,
  withSubtaskStart,
} from './draft';

const at = (date: number, hour = 0) => new Date(2027, 2, date, hour);
const endOf = (date: number) => new Date(2027, 2, date, 23, 59, 59, 59);
// The clocks change on the 28th, during this task.
const task = { ...startTask('asha'), startDate: at(26), endDate: endOf(30), numberOfDays: '4' };

test.each([
  ['a new start', withStart(task, at(27, 9)), at(27, 9), at(27, 9), '0'],
  ['a later end', withEnd(task, endOf(31)), at(26), endOf(31), '5'],
  ["an end on the start's own day", withEnd(task, endOf(26)), at(26), endOf(26), '0'],
  ['a typed count', withDayCount(task, '5'), at(26), at(31), '5'],
  ['an emptied count', withDayCount(task, ''), at(26), at(26), ''],
  ['a count that is none', withDayCount(task, 'x'), at(26), at(26), 'x'],
])('%s', (_what, { startDate, endDate, numberOfDays }, start, end, days) => {
  expect({ startDate, endDate, numberOfDays }).toEqual({ startDate: start, endDate: end, numberOfDays: days });
});

test("a subtask's days are counted from its own start", () => {
  const started = withSubtaskStart(withSubtaskEnd(newSubtask(at(26)), at(30)), at(27));
  expect([started.subTaskEndDate, started.subTaskNumberOfDays]).toEqual([at(27), 0]);
  expect(withSubtaskEnd(started, at(30)).subTaskNumberOfDays).toBe(3);
});

test.each([
  [300 * 1024, '1 MB'],
  [1024 * 1024 + 1, '2 MB'],
  [0, '0 MB'],
  [undefined, '1 MB'],
])('a file of %s bytes is kept as one of %s', (size, fileSize) => {
  const file = { uri: 'file:///report.final.pdf', name: 'report.final.pdf', type: 'application/pdf', size };
  expect(attachmentOf(file, 'https://files/report.final.pdf')).toMatchObject({ fileSize, type: 1, fileType: 'application/pdf' });
});
