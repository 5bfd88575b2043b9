import type { TaskRecord } from '@/domain/tasks/types';
import { barWidth, chartDays, chartOf, offsetDays, openingPosition } from './chart';

// Local time, which is an hour or two ahead of UTC in the tests.
const at = (day: string, time = '10:00') => new Date(`${day}T${time}`).toISOString();

const task = (start: string, end: string, more: Partial<TaskRecord> = {}) =>
  ({ _id: start, taskName: 'Tiles', startDate: start && at(start), endDate: end && at(end), ...more }) as TaskRecord;
const issue = (dependencyName: string, start: string, end: string) => task(start, end, { dependencyName });
const subtask = (start: string, end: string, more: Partial<TaskRecord> = {}) =>
  ({ subTaskName: 'Cut', progress: '40%', subTaskStartData: at(start), subTaskEndDate: at(end), ...more }) as TaskRecord;

test.each([
  ['the same day', at('2026-04-01', '00:30'), at('2026-04-01', '23:00'), 0],
  ['three days later, at another hour', at('2026-04-01', '23:00'), at('2026-04-04', '00:30'), 3],
  ['days that UTC puts into the month before', '2026-03-31T22:30:00Z', '2026-04-02T22:30:00Z', 2],
  ['the next month', at('2026-04-29', '12:00'), at('2026-05-01', '00:00'), 1.5],
  ['a month in which the clocks change', at('2026-03-28'), at('2026-04-01'), 4],
  ['the same month a year later', at('2025-04-01'), at('2026-04-03'), 367],
  ['three days before', at('2026-04-04'), at('2026-04-01'), -3],
  ['no day', at('2026-04-04'), '', 0],
])('the offset of %s', (_, from, to, days) => expect(offsetDays(from, to)).toBe(days));

test.each([
  ['from the 1st to the 3rd', at('2026-04-01'), at('2026-04-03'), [270, 180, 180]],
  ['across the night when the clocks change', at('2026-03-28'), at('2026-03-30'), [270, 180, 180]],
  ['of one and a half days', at('2026-04-01', '00:00'), at('2026-04-02', '12:00'), [180, 180, 90]],
  ['of one day', at('2026-04-01', '09:00'), at('2026-04-01', '18:00'), [90, 90, 90]],
  ['that ends before it starts', at('2026-04-09'), at('2026-04-01'), [90, 90, 90]],
  ['without an end', at('2026-04-01'), null, [90, 90, 90]],
])('the width of a task, a subtask and an issue %s', (_, start, end, widths) =>
  expect((['task', 'subtask', 'issue'] as const).map((kind) => barWidth(kind, start, end))).toEqual(widths),
);

test('days go from the earliest date to the latest, whatever can’t be read', () => {
  const days = chartDays([task('2026-05-01', '2026-05-02'), task('2026-04-28', ''), { startDate: 'soon' } as TaskRecord]);
  expect(days.map((day) => day.toISOString())).toEqual(
    ['2026-04-28', '2026-04-29', '2026-04-30', '2026-05-01', '2026-05-02'].map((day) => at(day)),
  );
  expect(chartDays([task('', '')])).toEqual([]);
});

test('a row has room for its parts, and lines lead to them', () => {
  const tiles = task('2026-04-03', '2026-04-08', {
    subTasks: [
      subtask('2026-04-05', '2026-04-07', {
        subTaskDependencies: [issue('No grout', '2026-04-06', '2026-04-07'), issue('Rain', '2026-04-05', '2026-04-06')],
      }),
      subtask('2026-04-01', '2026-04-02', { subTaskDependencies: [issue('No saw', '2026-04-01', '2026-04-20')] }),
    ],
    dependencies: [issue('Wet', '2026-04-03', '2026-04-04')],
  });
  const { rows, width } = chartOf([task('2026-04-01', '2026-04-02'), tiles]);
  expect(rows.map(({ top, height, left }) => [top, height, left])).toEqual([
    [0, 92, 0],
    [92, 92 + 6 * 45, 180],
  ]);
  expect(rows[1].bars.map(({ text, left, top, width: wide }) => [text.replaceAll('\u00A0', '_'), left, top, wide])).toEqual([
    ['Cut______40%', 200, 67, 180],
    ['No grout', 310, 112, 90],
    ['Rain', 225, 157, 90],
    ['Cut______40%', 25, 202, 90],
    ['No saw', 45, 247, 19 * 90],
    ['Wet...', 25, 292, 90],
  ]);
  const upright = rows[1].lines.filter((line) => line.width === 1);
  expect(upright).toEqual([
    { left: 220, top: 107, width: 1, height: 66 },
    { left: 40, top: 242, width: 1, height: 23 },
    { left: 20, top: 60, width: 1, height: 250 },
  ]);
  // The chart is wide enough to scroll to the end of the longest issue.
  expect(width).toBe(180 + 45 + 19 * 90);
});

test.each([
  ['today in the task that goes on', '2026-04-07', { x: 6 * 90, y: 3 * 92 }],
  ['the start of the next task', '2026-03-01', { x: 90, y: 92 }],
  ['the late task when the next one is still to come', '2026-04-05', { x: 90, y: 92 }],
  ['the first unfinished task when all should be done', '2026-05-01', { x: 90, y: 92 }],
])('a chart opens at %s', (_, today, place) => {
  const done = task('2026-04-01', '2026-04-01', { status: 2 });
  const late = task('2026-04-02', '2026-04-03');
  const chart = chartOf([done, late, { ...done, _id: 'done too' }, task('2026-04-06', '2026-04-10')]);
  expect(openingPosition(chart, new Date(at(today)))).toEqual(place);
});
