import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';

dayjs.extend(advancedFormat);
dayjs.extend(customParseFormat);

/** A date, or its text as the services send it. */
export type DateValue = Date | string | number | null | undefined;

const DAY = 24 * 60 * 60 * 1000;

/** A dash stands for what is no date. */
export const formatDate = (date: DateValue, form: string) => {
  const day = dayjs(date);
  return date && day.isValid() ? day.format(form) : '-';
};

/** A moment, or today at a time written as 9:05 PM. */
export function clockTime(value: DateValue): Date | undefined {
  const time = dayjs(value, 'h:mm A', true);
  const moment = time.isValid() ? time : dayjs(value);
  return value && moment.isValid() ? moment.toDate() : undefined;
}

/** Whole days between two dates, in either order. */
export function calculateNumberOfDays(one: DateValue, other: DateValue): number {
  // Rounded, since a day on which the clocks change has 23 or 25 hours.
  const days = Math.round(Math.abs(dayjs(one).startOf('day').diff(dayjs(other).startOf('day'))) / DAY);
  return Number.isNaN(days) ? 0 : days;
}

/** 05-03-2024 */
export const convertDateToDayMonthYear = (date: DateValue) => formatDate(date, 'DD-MM-YYYY');
/** 05/03/24 */
export const convertDateToCreateTaskFormat = (date: DateValue) => formatDate(date, 'DD/MM/YY');
/** 2024-3-5 */
export const convertDateToPlainFormat = (date: DateValue) => formatDate(date, 'YYYY-M-D');

const dayOf = (text: string) => dayjs(text, 'DD/MM/YYYY', true);

/** The local midnight of a day written DD/MM/YYYY. */
export const convertRDPToND = (text: string) => dayOf(text).toDate();

/** Orders two days written DD/MM/YYYY; 0 also when one of them is no date. */
export const DateCompare = (one: string, other: string) => Math.sign(dayOf(one).diff(dayOf(other))) || 0;
