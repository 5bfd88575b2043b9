import { randomUUID } from 'expo-crypto';
import { nameInLink } from '@/domain/files/pictures';
import { momentOf, sameDayEverywhere } from '@/services/dates';
import { today } from '@/services/days';
import { isValidEmail } from '@/services/inputChecks';
import { isSelection, itemsOf, newSection, sectionsOf } from './material';
import type { SentMom } from './requests';
import { addressOf, addressRefusal, isClientEntry } from './sharing';
import type { MomDetails, MomRecord } from './types';

/** Returns a date as text, without the name of the time zone: not every phone could parse that. */
export const dateText = (day: Date) => String(day).replace(/ \(.*\)$/, '');

const HOUR = 60 * 60 * 1000;

/** Returns the hour that begins at `start`. */
export const hourFrom = (start: Date) => ({
  startTime: start.toISOString(),
  endTime: new Date(start.getTime() + HOUR).toISOString(),
});

export const newMom = (template: string, projectId: string, userId: string): MomDetails => ({
  userId,
  date: dateText(today()),
  template,
  title: '',
  location: '',
  points: '',
  shareWith: [],
  attachments: [],
  agenda: {},
  isDraft: false,
  projectId,
  ...(template === 'Agenda' && { time: hourFrom(new Date()) }),
  ...(isSelection(template) && { sections: [newSection('Section1')] }),
});

/**
 * Turns a stored draft into minutes that the form can edit. Keeps the fields that the form doesn't show: a firm's own services
 * replace the whole draft.
 */
export const reopened = ({ items, attachments, commentsCount: _count, ...draft }: MomRecord): MomDetails => ({
  ...draft,
  attachments: attachments.map((fileLink) => ({ fileLink, fileName: nameInLink(fileLink), uuid: randomUUID() })),
  ...(isSelection(draft.template) && { sections: sectionsOf(items) }),
});

/** Adds the address that the user has typed but not confirmed, if it is valid. */
export function withTypedAddress(mom: MomDetails, ownEmail?: string): MomDetails {
  const { shareWith, typedAddress: email = '' } = mom;
  if (addressRefusal(email, shareWith, ownEmail)) return mom;
  return { ...mom, shareWith: [...shareWith, { email, name: '' }], typedAddress: '' };
}

const isEmpty = (text: string) => text === '';

/** Returns whether the user has typed an incomplete address. Minutes published now would not reach that person. */
const isHalfTyped = ({ typedAddress = '' }: MomDetails) => typedAddress.trim() !== '' && !isValidEmail(typedAddress);

/** Returns which fields the form marks as missing. */
export function missingIn(mom: MomDetails) {
  const { template, title, location, points, shareWith } = mom;
  const isNote = template === 'Notes';
  return {
    title: isEmpty(title),
    location: !isNote && isEmpty(location),
    points: !isSelection(template) && isEmpty(points),
    shareWith: !isNote && (shareWith.length === 0 || isHalfTyped(mom)),
  };
}

/** Returns why minutes can't be stored yet, or undefined if they can. A draft needs only a project and a title. */
export function refusalOf(mom: MomDetails, isDraft: boolean): string | undefined {
  const { projectId, title, template, time, sections = [] } = mom;
  if (isEmpty(projectId)) return 'Select Project !!!';
  if (isDraft) return isEmpty(title) ? 'Please Enter Title !!!' : undefined;
  if (isHalfTyped(mom)) return 'Please Enter Valid Email !!!';
  const hasNoTime = template === 'Agenda' && !time?.startTime && !time?.endTime;
  if (Object.values(missingIn(mom)).some(Boolean) || hasNoTime) return 'Enter all details !!!';
  const items = isSelection(template) ? itemsOf(sections) : [];
  const isWhole = items.every((item) => item.boqItem && item.materialType && item.materialCode && item.company);
  return isWhole ? undefined : 'Enter all Material Items !!!';
}

/**
 * Returns the day and hours to store. The form has midnight in `date`, which is still the day before for people further west. This
 * function replaces it by the start of an agenda's meeting, and in other minutes by a moment that is on the same day everywhere.
 */
function meetingTimes({ date, time }: MomDetails): Pick<MomDetails, 'date' | 'time'> {
  const sameDay = sameDayEverywhere(date);
  // A phone may be unable to read the date of an old draft.
  if (!sameDay) return { date, time };
  const onDay = (moment = '') => {
    const hour = momentOf(moment);
    return hour && new Date(new Date(date).setHours(hour.getHours(), hour.getMinutes()));
  };
  const [start, end] = [onDay(time?.startTime), onDay(time?.endTime)];
  // The meeting ends after midnight.
  if (start && end && end < start) end.setDate(end.getDate() + 1);
  return {
    date: dateText(start ?? sameDay),
    time: time && { startTime: start?.toISOString() ?? '', endTime: end?.toISOString() ?? '' },
  };
}

/** Returns the minutes to send. Leaves `mom` as it is, so that the user can try again after a failure. */
export function toStore(mom: MomDetails, isDraft: boolean): SentMom {
  const { _id, shareWith, typedAddress: _typed, attachments, sections, ...same } = mom;
  return {
    ...same,
    ...meetingTimes(mom),
    isDraft,
    shareWith: shareWith.map(addressOf),
    attachments: attachments.map(({ fileLink }) => fileLink),
    ...(sections && { sections, items: itemsOf(sections) }),
  };
}

/** Returns whether the user has changed the minutes. The client doesn't count, as the app adds them by itself. */
export function isChanged(now: MomDetails, first: MomDetails): boolean {
  const people = (mom: MomDetails) => mom.shareWith.filter((entry) => !isClientEntry(entry)).map(addressOf).join();
  const { shareWith: _, ...fields } = { typedAddress: '', ...now };
  const before: Record<string, unknown> = { typedAddress: '', ...first };
  // Minutes that were restored after a restart are copies, so compare the content too.
  const isOther = (one: unknown, other: unknown) => one !== other && JSON.stringify(one) !== JSON.stringify(other);
  return people(now) !== people(first) || Object.entries(fields).some(([name, value]) => isOther(value, before[name]));
}
