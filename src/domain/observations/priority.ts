import dayjs from 'dayjs';
import { colors } from '@/theme';

const HOUR = 60 * 60 * 1000;

/** How soon something is to be done, from the beginning of a day on; hours, also when the clocks change. */
const hours: Record<number, number> = { 1: 48, 2: 48, 3: 24 };

/** When an observation of a priority is due that was made on this day. */
export const dueDate = (priority: number | '', from: Date | string) =>
  new Date(dayjs(from).startOf('day').valueOf() + (hours[Number(priority)] ?? 0) * HOUR);

export const observationPriorities = [
  { priority: 1, name: 'Low', color: '#18C700' },
  { priority: 2, name: 'Medium', color: colors.medium },
  { priority: 3, name: 'High', color: colors.high },
] as const;

/** Nothing for one without a priority. */
export const priorityLook = (priority: number | '') => observationPriorities.find((one) => one.priority === priority);
