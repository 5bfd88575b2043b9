import { percentOf } from './standing.ts';
import type { TaskRecord } from './types';

export type WorkUnit = { id: number; unit: string; sign: string };

export const allUnit: readonly WorkUnit[] = [
  { id: 1, unit: 'percentage', sign: '%' },
  { id: 2, unit: 'square meter', sign: 'sqmt' },
  { id: 3, unit: 'meter', sign: 'mt' },
  { id: 4, unit: 'numbers', sign: 'num' },
  { id: 5, unit: 'square feet', sign: 'sqft' },
  { id: 6, unit: 'feet', sign: 'ft' },
  { id: 7, unit: 'gallons', sign: 'gn' },
  { id: 8, unit: 'cubic meter', sign: 'cbmt' },
  { id: 9, unit: 'kilometer', sign: 'km' },
];

export const percentage = allUnit[0];

export type Work = {
  unit: WorkUnit;
  total: number;
  /** How much is stored as done, in whole percent. */
  savedPercent: number;
  /** The same in the unit. */
  done: number;
  /** Whether the services store that amount. Those of some firms store only the percentage, which is rounded. */
  isKept: boolean;
};

export function workOf(task: Pick<TaskRecord, 'uomType' | 'uomTotalWork' | 'progress' | 'totalWorkDone'>): Work {
  const total = Number.parseInt(String(task.uomTotalWork), 10) || 100;
  const savedPercent = percentOf(task);
  const stored = Number(task.totalWorkDone);
  // A daily report changes only the percentage: then the stored amount no longer fits it. Earlier versions of the app stored
  // the amount for the rounded percentage.
  const isExact = percentDone(total, stored) === savedPercent && Math.abs(stored - (total / 100) * savedPercent) > TOLERANCE;
  return {
    unit: allUnit.find(({ unit }) => unit === task.uomType) ?? percentage,
    total,
    savedPercent,
    done: isExact ? stored : amountAt(total, savedPercent),
    isKept: task.totalWorkDone !== undefined,
  };
}

/** The work that the user reports, before it is sent. */
export type WorkReport = {
  progress: number;
  /** In the task's unit. A text after the user has moved the slider. */
  workDoneToday: number | string;
};

export const nothingDone = ({ savedPercent }: Work): WorkReport => ({ progress: savedPercent, workDoneToday: 0 });

const percentIn = (total: number, amount: number) => Math.round((amount / total) * 100);

/** Like `percentIn`, but 537 of 538 are 99%: at 100% the task ends, and nobody could report the last one. */
const percentDone = (total: number, amount: number) => Math.min(percentIn(total, amount), total - amount < 1 - TOLERANCE ? 100 : 99);

/**
 * Returns the amount of work for a stored percentage, which was rounded: 17% of 6 doors is one door. From a total of 100
 * on, one percent stands for several amounts, so only the stored amount is exact.
 */
function amountAt(total: number, percent: number): number {
  const amount = (total / 100) * percent;
  const whole = Math.round(amount);
  return total < 100 && percentIn(total, whole) === percent ? whole : amount;
}

export const reportSlid = ({ total, savedPercent, done }: Work, progress: number): WorkReport => ({
  progress,
  workDoneToday: String(progress === savedPercent ? 0 : amountAt(total, progress) - done),
});

export const workLeft = (work: Work, { workDoneToday }: WorkReport = nothingDone(work)) =>
  work.total - work.done - Number(workDoneToday);

// Calculations aren't exact: of 14 at 50%, 6.999999999999999 are left.
const TOLERANCE = 1e-6;

/** Returns the report for an amount that the user typed for today; undefined if it is more than what is left. */
export function reportTyped(work: Work, text: string): WorkReport | undefined {
  const amount = Number.parseInt(text, 10);
  if (Number.isNaN(amount)) return nothingDone(work);
  if (amount > workLeft(work) + TOLERANCE) return undefined;
  const percent = work.isKept ? percentDone : percentIn;
  return { progress: percent(work.total, work.done + amount), workDoneToday: amount };
}

/** Returns an amount of work as users read it, with two decimals at most. */
export const amountText = (amount: number) => String(Number(amount.toFixed(2)));

/** Returns the finished and the total amount, such as "100/250 sqmt". */
export const doneText = (work: Work, report?: WorkReport) =>
  `${amountText(work.total - workLeft(work, report))}/${amountText(work.total)} ${work.unit.sign}`;

/** Returns the status that follows from a new progress; undefined if the status stays. */
export function statusAfter(status: number, progress: number): 1 | 2 | undefined {
  if (status === 0 && progress > 0 && progress < 100) return 1;
  return (status === 0 || status === 1) && progress === 100 ? 2 : undefined;
}

/** Returns the fields that a report changes in its task. */
export function progressChanges(task: Pick<TaskRecord, 'status' | 'isUpdatedFirstTime'>, work: Work, report: WorkReport) {
  const { progress, workDoneToday } = report;
  // Work has begun, even if it is less than half a percent.
  const status = statusAfter(task.status, progress || 1);
  return {
    uomType: work.unit.unit,
    workDoneToday,
    totalWorkDone: progress === 100 ? work.total : work.done + Number(workDoneToday),
    uomTotalWork: work.total,
    progress,
    ...(status && { status }),
    // From the first report on, the unit can't change.
    ...(!task.isUpdatedFirstTime && { isUpdatedFirstTime: true }),
  };
}
