import dayjs from 'dayjs';
import { formatDate } from '@/services/dates';

/** Returns the time for a comment from today, otherwise "Yesterday" or the date. */
export function commentTime(createdAt: string, now: Date) {
  const days = dayjs(now).diff(dayjs(createdAt).startOf('day'), 'day');
  if (days < 1) return formatDate(createdAt, 'h:mm A');
  return days === 1 ? 'Yesterday' : formatDate(createdAt, 'D/MM/YYYY');
}
