import type { TaskRecord } from './types';

type Hours = Pick<TaskRecord, 'allocatedHours' | 'spentHours'>;

const MOST_A_DAY = 10;

/** Nothing and the text "undefined" stand for none. */
const stored = (hours: Hours[keyof Hours]) => Number.parseFloat(String(hours)) || 0;
const whole = (hours: Hours[keyof Hours]) => Math.trunc(stored(hours));

/** The hours that a task may take, as they were written; a dash when there are none. */
export const allottedHours = ({ allocatedHours = '' }: Hours) =>
  allocatedHours === '' || allocatedHours === 'undefined' ? '-' : allocatedHours;

/** What is left of a task's hours, below 0 when more were booked; a dash when that isn't known. */
export const hoursLeft = ({ allocatedHours, spentHours }: Hours) =>
  [allocatedHours, spentHours].includes('undefined') ? '-' : whole(allocatedHours) - whole(spentHours);

/** The whole hours that can be booked today for what was typed; nothing when that is no number. */
export function hoursToday(typed: string, { allocatedHours, spentHours }: Hours): number | undefined {
  const [digits] = /^\d+/.exec(typed) ?? [];
  if (digits === undefined) return undefined;
  const allotted = stored(allocatedHours);
  const spent = stored(spentHours);
  // Who is over the hours may book as many again.
  const left = Math.floor(allotted >= spent ? allotted - spent : allotted);
  return Math.min(Number(digits), left, MOST_A_DAY);
}

export const hoursInAll = ({ spentHours }: Hours, today = 0) => stored(spentHours) + today;

/** The hours that a task had before a booking, and each sum that was sent for it: nobody knows which ones arrived. */
export type Booking = { before: number; sent: number[] };

/**
 * Adds today's hours to what is stored by now, as others may have booked too. Tried again, they replace those that did
 * arrive the last time.
 */
export function bookingOn(task: Hours, today = 0, last?: Booking): Booking & { inAll: number } {
  const spent = hoursInAll(task);
  const before = last?.sent.includes(spent) ? last.before : spent;
  const inAll = before + today;
  return { before, inAll, sent: [...(before === last?.before ? last.sent : []), inAll] };
}
