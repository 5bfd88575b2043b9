import dayjs from 'dayjs';
import { isCompleted } from '@/domain/tasks/standing';
import type { TaskRecord } from '@/domain/tasks/types';
import { firstLetters } from '@/services/names';

export const DAY_WIDTH = 90;

type Moment = string | null | undefined;

const timeOf = (date: Moment) => new Date(date || Number.NaN).getTime();

/** Returns the days between two times, with their fraction. A day on which the clocks change counts as a full one. */
const daysBetween = (start: number, end: number) => dayjs(end).diff(start, 'day', true);

/** Returns a date for each day of the chart, from the earliest start or end to the latest. Invalid dates are ignored. */
export function chartDays(tasks: TaskRecord[]): Date[] {
  const times = tasks.flatMap(({ startDate, endDate }) => [timeOf(startDate), timeOf(endDate)]).filter(Number.isFinite);
  if (times.length === 0) return [];
  const first = Math.min(...times);
  const count = Math.floor(daysBetween(first, Math.max(...times))) + 1;
  return Array.from({ length: count }, (_, at) => dayjs(first).add(at, 'day').toDate());
}

/**
 * Returns the days between two dates. Two dates in the same month are whole days apart; otherwise the time of day counts
 * too.
 */
export function offsetDays(from: Moment, to: Moment): number {
  const [start, end] = [dayjs(timeOf(from)), dayjs(timeOf(to))];
  return (end.isSame(start, 'month') ? end.date() - start.date() : daysBetween(timeOf(from), timeOf(to))) || 0;
}

const lengths = {
  task: (days: number) => Math.floor(days + 1),
  subtask: Math.round,
  issue: Math.floor,
};

/** Returns the width of a bar, which is at least one day. */
export const barWidth = (kind: keyof typeof lengths, start: Moment, end: Moment) =>
  (Math.max(1, lengths[kind](daysBetween(timeOf(start), timeOf(end)))) || 1) * DAY_WIDTH;

type Box = { left: number; top: number; width: number; height: number };
export type Bar = Box & { kind: 'subtask' | 'subtaskIssue' | 'taskIssue'; text: string };

/** A task's position in the chart. Its bars and lines are positioned relative to the task's left edge. */
export type ChartRow = { task: TaskRecord; top: number; height: number; left: number; width: number; bars: Bar[]; lines: Box[] };

export const LABEL = { width: DAY_WIDTH, height: 20 };
export const BAR_TOP = LABEL.height + 2;
export const BAR_HEIGHT = 40;
const PART = BAR_HEIGHT + 5;
const PARTS_TOP = BAR_TOP + BAR_HEIGHT;
const GAP = 30;
const INDENT = 20;
const SHORTEST_LINE = 5;

// Non-breaking spaces: a text of one line would collapse plain ones.
const BLANKS = '\u00A0'.repeat(6);

/** Returns the bars below a task: each subtask with its issues, then the task's own issues. Lines connect them to the task. */
function partsOf(task: TaskRecord): Pick<ChartRow, 'bars' | 'lines'> {
  const bars: Bar[] = [];
  const lines: Box[] = [];
  const add = (bar: Pick<Bar, 'kind' | 'text' | 'width'>, left: number, distance: number) => {
    const top = PARTS_TOP + PART * bars.length;
    const width = Math.max(SHORTEST_LINE, distance);
    lines.push({ left, top: top + (PART - 1) / 2, width, height: 1 });
    bars.push({ ...bar, left: left + width, top: top + PART - BAR_HEIGHT, height: BAR_HEIGHT });
  };
  const addIssue = (kind: Bar['kind'], issue: TaskRecord, text: string, left: number, since: Moment) =>
    add(
      { kind, text, width: barWidth('issue', issue.startDate, issue.endDate) },
      left,
      offsetDays(since, issue.startDate) * DAY_WIDTH,
    );

  for (const subtask of task.subTasks ?? []) {
    const { subTaskName = '', progress, subTaskStartData: start, subTaskEndDate: end, subTaskDependencies = [] } = subtask;
    // A subtask that begins before its task is drawn at the task's start.
    const distance = Math.max(0, offsetDays(task.startDate, start) * DAY_WIDTH);
    add({ kind: 'subtask', text: `${subTaskName}${BLANKS}${progress ?? ''}`, width: barWidth('subtask', start, end) }, INDENT, distance);
    const left = 2 * INDENT + distance;
    if (subTaskDependencies.length > 0) {
      const top = PARTS_TOP + PART * bars.length;
      lines.push({ left, top, width: 1, height: 43 * subTaskDependencies.length - 20 });
    }
    for (const issue of subTaskDependencies) addIssue('subtaskIssue', issue, issue.dependencyName ?? '', left, start);
  }
  for (const issue of task.dependencies ?? []) {
    addIssue('taskIssue', issue, `${firstLetters(issue.dependencyName ?? '', 4)}...`, INDENT, task.startDate);
  }
  if (bars.length > 0) lines.push({ left: INDENT, top: PARTS_TOP - 2, width: 1, height: PART * bars.length - 20 });
  return { bars, lines };
}

type Chart = { days: Date[]; width: number; rows: ChartRow[] };

export function chartOf(tasks: TaskRecord[]): Chart {
  const days = chartDays(tasks);
  const rows: ChartRow[] = [];
  let top = 0;
  for (const task of tasks) {
    const parts = partsOf(task);
    const height = PARTS_TOP + PART * parts.bars.length + GAP;
    const left = offsetDays(days[0]?.toISOString(), task.startDate) * DAY_WIDTH;
    rows.push({ task, top, height, left, width: barWidth('task', task.startDate, task.endDate), ...parts });
    top += height;
  }
  // Subtasks and issues may end after the last task.
  const ends = rows.flatMap(({ left, width, bars }) => [left + width, ...bars.map((bar) => left + bar.left + bar.width)]);
  return { days, width: Math.max(days.length * DAY_WIDTH, ...ends), rows };
}

/** Returns where the chart opens: at today in the unfinished task under way, or else at the first unfinished task. */
export function openingPosition({ days, rows }: Chart, now: Date): { x: number; y: number } {
  const today = DAY_WIDTH * days.findIndex((day) => dayjs(day).isSame(now, 'day'));
  const open = rows.filter(({ task }) => !isCompleted(task));
  const current = open.find(({ left, width }) => left < today + DAY_WIDTH && left + width > today);
  const { left, top } = current ?? open[0] ?? { left: 0, top: 0 };
  return { x: current ? Math.max(left, today) : left, y: top };
}
