import type { TaskRecord } from './types';

type Hours = Pick<TaskRecord, 'allocatedHours' | 'spentHours'>;

const MOST_A_DAY = 10;

/** Returns stored hours as a number. A missing value and the text "undefined" count as 0. */
const stored = (hours: Hours[keyof Hours]) => Number.parseFloat(String(hours)) || 0;
const whole = (hours: Hours[keyof Hours]) => Math.trunc(stored(hours));

/** Returns the hours allotted to a task, as they are stored; "-" if there are none. */
export const allottedHours = ({ allocatedHours = '' }: Hours) =>
  allocatedHours === '' || allocatedHours === 'undefined' ? '-' : allocatedHours;

/** Returns the hours left for a task, below 0 if more were booked than allotted; "-" if none were allotted. */
export const hoursLeft = (task: Hours) =>
  allottedHours(task) === '-' || task.spentHours === 'undefined' ? '-' : whole(task.allocatedHours) - whole(task.spentHours);

/** Returns how many of the typed hours the user can book today, without fractions; undefined if the text is no number. */
export function hoursToday(typed: string, { allocatedHours, spentHours }: Hours): number | undefined {
  const [digits] = /^\d+/.exec(typed) ?? [];
  if (digits === undefined) return undefined;
  const allotted = stored(allocatedHours);
  const spent = stored(spentHours);
  // If more hours were booked than allotted, the user may book the allotted number again.
  const left = Math.floor(allotted >= spent ? allotted - spent : allotted);
  return Math.min(Number(digits), left, MOST_A_DAY);
}

export const hoursInAll = ({ spentHours }: Hours, today = 0) => stored(spentHours) + today;

/**
 * The task's hours before a booking, and each total that the app has sent for it. After failed requests the app can't tell
 * which of them were stored.
 */
export type Booking = { before: number; sent: number[] };

/**
 * Adds today's hours to the stored ones, to which others may have added too. On a retry, today's hours replace those of a
 * failed request that was stored after all.
 */
export function bookingOn(task: Hours, today = 0, last?: Booking): Booking & { inAll: number } {
  const spent = hoursInAll(task);
  const before = last?.sent.includes(spent) ? last.before : spent;
  const inAll = before + today;
  return { before, inAll, sent: [...(before === last?.before ? last.sent : []), inAll] };
}
