import dayjs from 'dayjs';
import { colors } from '@/theme';

const HOUR = 60 * 60 * 1000;

/**
 * Hours until an observation is due, by priority. They count from the start of a day, as real hours even when the clocks
 * change.
 */
const hours: Record<number, number> = { 1: 48, 2: 48, 3: 24 };

/** Returns when an observation is due that was made on the day `from`. */
export const dueDate = (priority: number | '', from: Date | string) =>
  new Date(dayjs(from).startOf('day').valueOf() + (hours[Number(priority)] ?? 0) * HOUR);

export const observationPriorities = [
  { priority: 1, name: 'Low', color: '#18C700' },
  { priority: 2, name: 'Medium', color: colors.medium },
  { priority: 3, name: 'High', color: colors.high },
] as const;

/** Returns a priority's name and colour, or undefined for an observation without a priority. */
export const priorityLook = (priority: number | '') => observationPriorities.find((one) => one.priority === priority);
