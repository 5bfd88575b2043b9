import { randomUUID } from 'expo-crypto';
import { nameInLink } from '@/domain/files/pictures';
import { today } from '@/services/days';
import { isValidEmail } from '@/services/inputChecks';
import { isSelection, itemsOf, newSection, sectionsOf } from './material';
import type { SentMom } from './requests';
import { addressOf, addressRefusal, isClientEntry } from './sharing';
import type { MomDetails, MomRecord } from './types';

/** Without the zone's name, which not every phone could read again. */
export const dateText = (day: Date) => String(day).replace(/ \(.*\)$/, '');

const HOUR = 60 * 60 * 1000;

/** From a moment until an hour later. */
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

/** A stored draft, to go on with. */
export const reopened = ({ items, attachments, createdAt: _created, new: _new, commentsCount: _count, ...draft }: MomRecord): MomDetails => ({
  ...draft,
  attachments: attachments.map((fileLink) => ({ fileLink, fileName: nameInLink(fileLink), uuid: randomUUID() })),
  ...(isSelection(draft.template) && { sections: sectionsOf(items) }),
});

/** With the address that somebody typed and then went on, as if the keyboard had finished it. */
export function withTypedAddress(mom: MomDetails, ownEmail?: string): MomDetails {
  const { shareWith, typedAddress: email = '' } = mom;
  if (addressRefusal(email, shareWith, ownEmail)) return mom;
  return { ...mom, shareWith: [...shareWith, { email, name: '' }], typedAddress: '' };
}

const isEmpty = (text: string) => text === '';

/** Somebody began to type whom they go to, and picked nobody: published now, they would miss that person. */
const isHalfTyped = ({ typedAddress = '' }: MomDetails) => typedAddress.trim() !== '' && !isValidEmail(typedAddress);

/** What a form marks. */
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

/** Why minutes can't be stored yet; nothing when they can. A draft needs no more than a project and a title. */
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

/** Minutes as they are stored. What is being written stays as it is, for another try. */
export function toStore(mom: MomDetails, isDraft: boolean): SentMom {
  const { _id, shareWith, typedAddress: _typed, attachments, sections, ...same } = mom;
  return {
    ...same,
    isDraft,
    shareWith: shareWith.map(addressOf),
    attachments: attachments.map(({ fileLink }) => fileLink),
    ...(sections && { items: itemsOf(sections) }),
  };
}

/** Whether somebody has changed them since. The client, whom the app adds, is no change. */
export function isChanged(now: MomDetails, first: MomDetails): boolean {
  const people = (mom: MomDetails) => mom.shareWith.filter((entry) => !isClientEntry(entry)).map(addressOf).join();
  const { shareWith: _, ...fields } = { typedAddress: '', ...now };
  const before: Record<string, unknown> = { typedAddress: '', ...first };
  // What was kept while the app was closed comes back as a copy.
  const isOther = (one: unknown, other: unknown) => one !== other && JSON.stringify(one) !== JSON.stringify(other);
  return people(now) !== people(first) || Object.entries(fields).some(([name, value]) => isOther(value, before[name]));
}
