import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { daysSince } from './days';

dayjs.extend(advancedFormat);
dayjs.extend(customParseFormat);

/** A date, or its text as the services send it. */
export type DateValue = Date | string | number | null | undefined;

/** Formats a date. Returns a dash if the value is no date. */
export const formatDate = (date: DateValue, form: string) => {
  const day = dayjs(date);
  return date && day.isValid() ? day.format(form) : '-';
};

/** Returns undefined if the value is no date. A day without a time starts at midnight by the device's clock. */
export const momentOf = (value: DateValue): Date | undefined => {
  const moment = dayjs(value);
  return value && moment.isValid() ? moment.toDate() : undefined;
};

/** Returns a date such as "2024-03-05", by the device's clock. */
export const localDay = (moment: Date | string) => dayjs(moment).format('YYYY-MM-DD');

/** For a day without a time, such as a birthday: returns a moment at which devices from Hawaii to New Zealand show that day. */
export const sameDayEverywhere = (value: DateValue): Date | undefined => {
  const moment = momentOf(value);
  return moment && new Date(`${localDay(moment)}T10:00:00Z`);
};

/** Reads a date, or a time such as "9:05 PM", which becomes that time today. */
export function parseDateOrTime(value: DateValue): Date | undefined {
  const time = dayjs(value, 'h:mm A', true);
  return time.isValid() ? time.toDate() : momentOf(value);
}

/** Returns the number of whole days between two dates, in either order. */
export const calculateNumberOfDays = (one: DateValue, other: DateValue): number =>
  Math.abs(daysSince(dayjs(one).toDate(), dayjs(other).toDate())) || 0;

/** Example: 05-03-2024 */
export const convertDateToDayMonthYear = (date: DateValue) => formatDate(date, 'DD-MM-YYYY');
/** Example: 05/03/24 */
export const convertDateToCreateTaskFormat = (date: DateValue) => formatDate(date, 'DD/MM/YY');
/** Example: 2024-3-5 */
export const convertDateToPlainFormat = (date: DateValue) => formatDate(date, 'YYYY-M-D');

const readDay = (text: string) => dayjs(text, 'DD/MM/YYYY', true);

/** Returns the local midnight of a day written as DD/MM/YYYY. */
export const convertRDPToND = (text: string) => readDay(text).toDate();

/** Compares two days written as DD/MM/YYYY, for sorting. Returns 0 also if one of them is no date. */
export const DateCompare = (one: string, other: string) => Math.sign(readDay(one).diff(readDay(other))) || 0;
