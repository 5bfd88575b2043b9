import { convertDateToPlainFormat } from '@/services/dates';
import { dayOf } from '@/services/days';
import { INACTIVE, isOstavel, labelOf } from './statuses';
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

/**
 * Returns the lead's status after a call that isn't the first one. `position` is the status that the selector shows. Returns
 * undefined without one, and for statuses that the selector doesn't have, such as "Meeting".
 */
export function resolveCall(key: OutcomeKey, position: LeadStatus | undefined, stored: LeadStatus): LeadStatus | undefined {
  if (isOstavel()) return outcomes[key];
  if (!labelOf('call', position)) return undefined;
  // A call that nobody answered changes no status, unless the user has selected "No Response" as the status, too. A lead that
  // was interested before stays so if somebody follows up on it.
  const isKept = key === 'noResp' ? position !== 6 : key === 'followUp' && position === 3 && stored === 3;
  return isKept ? stored : outcomes[key];
}

/**
 * Returns the lead's status after a call from the form for new leads. If a colleague has called the lead since the form was
 * opened, the outcome counts as that of a later call: no answer then doesn't undo an "Interested".
 */
export const statusAfterFirstCall = (key: OutcomeKey, stored: LeadStatus): LeadStatus =>
  stored === 1 ? outcomes[key] : (resolveCall(key, stored, stored) ?? stored);

/** Selects another outcome, and clears the notes that the user has written for the previous one. */
export const withOutcome = (call: CallDraft, key: OutcomeKey, statusCode: LeadStatus | undefined): CallDraft => ({
  ...call,
  selectedFilterTab: key,
  minutes: undefined,
  statusCode,
  callLeadStatus: statusCode && outcomes[key],
});

/** Selects the outcome that gives the lead this status. What the user has written of the call stays. */
export function withStatus(call: CallDraft, status: LeadStatus): CallDraft {
  const keys = Object.keys(outcomes) as OutcomeKey[];
  const key = keys.find((one) => outcomes[one] === status);
  return key ? { ...withOutcome(call, key, status), minutes: call.minutes } : call;
}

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
