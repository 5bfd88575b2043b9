import { calculateNumberOfDays } from '@/services/dates';
import { dayOf } from '@/services/days';

type Schedule = { text: string; color: string; backgroundColor: string };

const red = { color: '#B00000', backgroundColor: '#FFCACA' };
const orange = { color: '#8A5200', backgroundColor: '#FFEDD3' };
const magenta = { color: '#85008A', backgroundColor: '#FDA6FF' };

/** Returns the badge of an unfinished item: delayed or in progress. Returns nothing until its start date has passed. */
export function scheduleOf(status: number, start: string, end: string, now: Date): Schedule | undefined {
  const today = dayOf(now);
  const delay = (since: string) => `Delay +${calculateNumberOfDays(since, now)}`;
  if (status !== 0 && status !== 1) return undefined;
  if (new Date(end).getTime() < today) return { text: delay(end), ...red };
  if (!(new Date(start).getTime() < today && new Date(end).getTime() >= today)) return undefined;
  return status === 0 ? { text: delay(start), ...orange } : { text: 'In Progress', ...magenta };
}
