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

/** A call as its form holds it, until it is posted. */
export type CallDraft = {
  /** The chosen outcome. */
  selectedFilterTab?: OutcomeKey;
  /** The status that the lead will have; nothing is posted without one. */
  statusCode?: LeadStatus;
  callLeadStatus?: CallOutcome;
  /** When to follow up. */
  day: Date;
  time: Date;
  /** Of the call. */
  minutes?: string;
  reasonForNotInterested: string;
  /** Whether the follow-up mail goes out. */
  sendMail: boolean;
};

export const newCall = (now: Date): CallDraft => ({ day: now, time: now, reasonForNotInterested: '', sendMail: false });

/** Nobody follows up in the past: what was written of a call days ago proposes the same as a new one. */
export const withoutPastFollowUp = (call: CallDraft, now: Date): CallDraft => (dayOf(call.day) < dayOf(now) ? { ...call, day: now, time: now } : call);

type Resolved = { statusCode: LeadStatus; /** Where the status selector moves. */ position?: LeadStatus };

/** Outcomes that leave a lead's status as it is, by the status that its selector shows. */
const keeps: Partial<Record<LeadStatus, OutcomeKey[]>> = {
  2: ['followUp', 'noResp'],
  3: ['followUp', 'interested', 'noResp'],
  5: ['noResp', 'notInterested'],
  6: [],
};

/** What a later call makes of a lead; nothing when the selector shows no status. */
export function resolveCall(key: OutcomeKey, position: LeadStatus | undefined, stored: LeadStatus): Resolved | undefined {
  const own = { statusCode: outcomes[key], position: outcomes[key] };
  if (isOstavel()) return own;
  const kept = position && keeps[position];
  if (!kept) return undefined;
  return kept.includes(key) ? { statusCode: stored, position: stored } : own;
}

/** Another outcome begins new minutes. */
export const withOutcome = (call: CallDraft, key: OutcomeKey, statusCode: LeadStatus | undefined): CallDraft => ({
  ...call,
  selectedFilterTab: key,
  minutes: undefined,
  statusCode,
  callLeadStatus: statusCode && outcomes[key],
});

type Edits = Partial<Pick<CallDraft, 'minutes' | 'day' | 'time'>>;

/** Whoever writes more about a call means the outcome that is chosen, whatever the status was. */
export function withEdits(call: CallDraft, edits: Edits): CallDraft {
  const code = call.selectedFilterTab && outcomes[call.selectedFilterTab];
  return { ...call, minutes: call.minutes ?? '', ...edits, statusCode: code, callLeadStatus: code };
}

export const entryOf = ({ callLeadStatus, day, time, minutes }: CallDraft): CallEntry => ({
  isEmailSend: false,
  callLeadStatus: callLeadStatus as CallOutcome,
  updateDate: convertDateToPlainFormat(day),
  // As the device writes it, with seconds.
  updateTime: time.toLocaleTimeString(),
  ...(minutes !== undefined && { text: minutes }),
});
