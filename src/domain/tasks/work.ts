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

/** How a task's work is measured, how much there is of it, and how many percent are stored as done. */
export type Work = { unit: WorkUnit; total: number; saved: number };

export const workOf = (task: Pick<TaskRecord, 'uomType' | 'uomTotalWork' | 'progress'>): Work => ({
  unit: allUnit.find(({ unit }) => unit === task.uomType) ?? percentage,
  total: Number.parseInt(String(task.uomTotalWork), 10) || 100,
  saved: percentOf(task),
});

/** What is being reported of a task's work, until it is sent. */
export type WorkReport = {
  progress: number;
  /** In the task's unit; a text once the slider has set it. */
  workDoneToday: number | string;
};

export const nothingDone = ({ saved }: Work): WorkReport => ({ progress: saved, workDoneToday: 0 });

const percentIn = (total: number, amount: number) => Math.round((amount / total) * 100);

/**
 * How much work a stored percentage stands for. It was rounded: 17 % of 6 doors is one door. Of a hundred and more, one
 * percent stands for several amounts.
 */
export function amountAt(total: number, percent: number): number {
  const amount = (total / 100) * percent;
  const whole = Math.round(amount);
  return total < 100 && percentIn(total, whole) === percent ? whole : amount;
}

export const reportSlid = ({ total, saved }: Work, progress: number): WorkReport => ({
  progress,
  workDoneToday: String(amountAt(total, progress) - amountAt(total, saved)),
});

export const workLeft = (work: Work, { workDoneToday }: WorkReport = nothingDone(work)) =>
  work.total - amountAt(work.total, work.saved) - Number(workDoneToday);

// Of 14 at 50%, 6.999999999999999 are left.
const TOLERANCE = 1e-6;

/** What an amount typed for today makes; nothing when it is more than is left. */
export function reportTyped(work: Work, text: string): WorkReport | undefined {
  const amount = Number.parseInt(text, 10);
  if (Number.isNaN(amount)) return nothingDone(work);
  if (amount > workLeft(work) + TOLERANCE) return undefined;
  const { total, saved } = work;
  const inAll = amountAt(total, saved) + amount;
  const progress = total < 100 && Number.isInteger(inAll) ? percentIn(total, inAll) : saved + percentIn(total, amount);
  return { progress, workDoneToday: amount };
}

/** An amount of work as people read it: it never has more than two decimals. */
export const amountText = (amount: number) => String(Number(amount.toFixed(2)));

/** "100/250 sqmt" */
export const doneText = (work: Work, report?: WorkReport) =>
  `${amountText(work.total - workLeft(work, report))}/${amountText(work.total)} ${work.unit.sign}`;

/** The status that a new progress brings; nothing while it stays. */
export function statusAfter(status: number, progress: number): 1 | 2 | undefined {
  if (status === 0 && progress > 0 && progress < 100) return 1;
  return (status === 0 || status === 1) && progress === 100 ? 2 : undefined;
}

/** What is stored of a report. */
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
    // From now on the unit stays.
    ...(!task.isUpdatedFirstTime && { isUpdatedFirstTime: true }),
  };
}
