import dayjs from 'dayjs';

/** Returns the time for a comment from today, otherwise "Yesterday" or the date. */
export function commentTime(createdAt: string, now: Date) {
  const made = dayjs(createdAt);
  const days = dayjs(now).diff(made.startOf('day'), 'day');
  if (days < 1) return made.format('h:mm A');
  return days === 1 ? 'Yesterday' : made.format('D/MM/YYYY');
}
