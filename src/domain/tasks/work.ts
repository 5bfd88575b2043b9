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

/** The unit and the total amount of a task's work, and how many percent are stored as done. */
export type Work = { unit: WorkUnit; total: number; savedPercent: number };

export const workOf = (task: Pick<TaskRecord, 'uomType' | 'uomTotalWork' | 'progress'>): Work => ({
  unit: allUnit.find(({ unit }) => unit === task.uomType) ?? percentage,
  total: Number.parseInt(String(task.uomTotalWork), 10) || 100,
  savedPercent: percentOf(task),
});

/** The work that the user reports, before it is sent. */
export type WorkReport = {
  progress: number;
  /** In the task's unit. A text after the user has moved the slider. */
  workDoneToday: number | string;
};

export const nothingDone = ({ savedPercent }: Work): WorkReport => ({ progress: savedPercent, workDoneToday: 0 });

const percentIn = (total: number, amount: number) => Math.round((amount / total) * 100);

/**
 * Returns the amount of work for a stored percentage, which was rounded: 17% of 6 doors is one door. From a total of 100
 * on, one percent stands for several amounts, so the result can't be corrected.
 */
export function amountAt(total: number, percent: number): number {
  const amount = (total / 100) * percent;
  const whole = Math.round(amount);
  return total < 100 && percentIn(total, whole) === percent ? whole : amount;
}

export const reportSlid = ({ total, savedPercent }: Work, progress: number): WorkReport => ({
  progress,
  workDoneToday: String(amountAt(total, progress) - amountAt(total, savedPercent)),
});

export const workLeft = (work: Work, { workDoneToday }: WorkReport = nothingDone(work)) =>
  work.total - amountAt(work.total, work.savedPercent) - Number(workDoneToday);

// Calculations aren't exact: of 14 at 50%, 6.999999999999999 are left.
const TOLERANCE = 1e-6;

/** Returns the report for an amount that the user typed for today; undefined if it is more than what is left. */
export function reportTyped(work: Work, text: string): WorkReport | undefined {
  const amount = Number.parseInt(text, 10);
  if (Number.isNaN(amount)) return nothingDone(work);
  if (amount > workLeft(work) + TOLERANCE) return undefined;
  const { total, savedPercent } = work;
  const inAll = amountAt(total, savedPercent) + amount;
  const progress = total < 100 && Number.isInteger(inAll) ? percentIn(total, inAll) : savedPercent + percentIn(total, amount);
  return { progress, workDoneToday: amount };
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
  const status = statusAfter(task.status, progress);
  return {
    uomType: work.unit.unit,
    workDoneToday,
    totalWorkDone: (work.total / 100) * progress,
    uomTotalWork: work.total,
    progress,
    ...(status && { status }),
    // From the first report on, the unit can't change.
    ...(!task.isUpdatedFirstTime && { isUpdatedFirstTime: true }),
  };
}
