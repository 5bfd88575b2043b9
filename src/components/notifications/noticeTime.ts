import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { convertDateToDayMonthYear } from '@/services/dates';

dayjs.extend(relativeTime);

/** Returns the age of a notification from today ("5 minutes"), or the date of an older one. */
export const noticeTime = (createdAt: string | undefined, now: Date) =>
  createdAt && dayjs(createdAt).isSame(now, 'day') ? dayjs(createdAt).from(now, true) : convertDateToDayMonthYear(createdAt);
