import { convertDateToPlainFormat } from '@/services/dates';
import { dayOf } from '@/services/days';
import { INACTIVE, isOstavel } from './statuses';
import type { CallEntry, CallOutcome, LeadStatus } from './types';

export type OutcomeKey = 'followUp' | 'interested' | 'noResp' | 'notInterested' | 'inactive';

export const outcomes: Record<OutcomeKey, CallOutcome> = {
  followUp: 2,
  interested: 3,
  noResp: 6,
  notInterested: 5,
  inactive: INACTIVE,
};

const timed: (OutcomeKey | undefined)[] = ['followUp', 'interested'];
export const hasFollowUp = (key?: OutcomeKey) => timed.includes(key);
export const hasMinutes = (key?: OutcomeKey) => hasFollowUp(key) || key === 'inactive';
export const hasFollowUpMail = (key?: OutcomeKey) => key === 'noResp' || key === 'notInterested';

/** A call as the user describes it in the form. */
export type CallDraft = {
  /** The chosen outcome. */
  selectedFilterTab?: OutcomeKey;
  /** The lead's status after the call. Without one the form can't be sent. */
  statusCode?: LeadStatus;
  callLeadStatus?: CallOutcome;
  /** When to follow up. */
  day: Date;
  time: Date;
  /** The user's notes on what was said. */
  minutes?: string;
  reasonForNotInterested: string;
  /** Whether the app also sends the lead a follow-up mail. */
  sendMail: boolean;
};

export const newCall = (now: Date): CallDraft => ({ day: now, time: now, reasonForNotInterested: '', sendMail: false });

/** Moves a follow-up date that has passed to today: the user may have begun the form days ago. */
export const withoutPastFollowUp = (call: CallDraft, now: Date): CallDraft => (dayOf(call.day) < dayOf(now) ? { ...call, day: now, time: now } : call);

type Resolved = { statusCode: LeadStatus; /** The status that the selector shows then. */ position?: LeadStatus };

/** The outcomes that keep the lead's stored status, by the status that the selector shows. */
const outcomesKeepingStatus: Partial<Record<LeadStatus, OutcomeKey[]>> = {
  2: ['noResp'],
  3: ['followUp', 'noResp'],
  5: ['noResp'],
  6: [],
};

/** Returns the lead's status after a call that isn't the first one, or undefined if the selector shows no status. */
export function resolveCall(key: OutcomeKey, position: LeadStatus | undefined, stored: LeadStatus): Resolved | undefined {
  const own = { statusCode: outcomes[key], position: outcomes[key] };
  if (isOstavel()) return own;
  const kept = position && outcomesKeepingStatus[position];
  if (!kept) return undefined;
  return kept.includes(key) ? { statusCode: stored, position: stored } : own;
}

/**
 * Returns the lead's status after a call from the form for new leads. If a colleague has called the lead since the form was
 * opened, the outcome counts as that of a later call: no answer then doesn't undo an "Interested".
 */
export const statusAfterFirstCall = (key: OutcomeKey, stored: LeadStatus): LeadStatus =>
  stored === 1 ? outcomes[key] : (resolveCall(key, stored, stored)?.statusCode ?? stored);

/** Selects another outcome, and clears the notes that the user has written for the previous one. */
export const withOutcome = (call: CallDraft, key: OutcomeKey, statusCode: LeadStatus | undefined): CallDraft => ({
  ...call,
  selectedFilterTab: key,
  minutes: undefined,
  statusCode,
  callLeadStatus: statusCode && outcomes[key],
});

type Edits = Partial<Pick<CallDraft, 'minutes' | 'day' | 'time'>>;

/** Applies the user's edits. They set the status of the chosen outcome, even if `resolveCall` has kept the stored one. */
export function applyEdits(call: CallDraft, edits: Edits): CallDraft {
  const code = call.selectedFilterTab && outcomes[call.selectedFilterTab];
  return { ...call, minutes: call.minutes ?? '', ...edits, statusCode: code, callLeadStatus: code };
}

export const entryOf = ({ callLeadStatus, day, time, minutes }: CallDraft): CallEntry => ({
  isEmailSend: false,
  callLeadStatus: callLeadStatus as CallOutcome,
  updateDate: convertDateToPlainFormat(day),
  // In the device's own time format, with seconds.
  updateTime: time.toLocaleTimeString(),
  ...(minutes !== undefined && { text: minutes }),
});
