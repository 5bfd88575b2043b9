import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { convertDateToDayMonthYear } from '@/services/dates';

dayjs.extend(relativeTime);

/** "5 minutes" for what is of today, else the day. */
export const noticeTime = (createdAt?: string) =>
  createdAt && dayjs(createdAt).isSame(dayjs(), 'day') ? dayjs(createdAt).fromNow(true) : convertDateToDayMonthYear(createdAt);
