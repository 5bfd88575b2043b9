import { companyDetails } from '@/companyDetails';
import { applyEdits, entryOf, newCall, type OutcomeKey, resolveCall, statusAfterFirstCall, withOutcome } from './calls';
import { labelOf, type LabelPlace } from './statuses';
import type { LeadStatus } from './types';
import { whatsappNumber } from './whatsapp';

afterEach(() => jest.restoreAllMocks());
const inOstavel = () => void jest.replaceProperty(companyDetails, 'name', 'Ostavel');

const codes = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
const none = undefined;

test.each<[LabelPlace, (string | undefined)[], (string | undefined)[]]>([
  ['call', [none, 'Follow Up', 'Interested', none, 'Not Interested', 'No Response', none, none, none, none],
    [none, 'Follow Up', 'Active', none, 'On Hold', 'Reactivation', none, none, none, 'Inactive']],
  ['list', [none, 'Follow-up', 'Interested', none, 'Not Interested', 'No Response', none, 'Unassigned', 'Won', none],
    [none, 'Follow-up', 'Active', none, 'On Hold', 'Reactivation', none, 'Unassigned', 'Won', 'Inactive']],
  ['card', [none, 'Follow up', 'Interested', 'Sign up', 'Not interested', 'No response', 'Meeting', none, none, 'Inactive'],
    [none, 'Follow up', 'Active', 'Sign up', 'On Hold', 'Reactivation', 'Meeting', none, none, 'Inactive']],
  ['lastCall', [none, 'Follow up', 'Interested', 'Sign up', 'Not interested', 'No response', 'Meeting', none, none, none],
    [none, 'Follow up', 'Active', 'Sign up', 'On Hold', 'Reactivation', 'Meeting', none, none, none]],
  ['outcome', [none, 'Follow Up', 'Interested', none, 'Not interested', 'No response', none, none, none, 'Inactive'],
    [none, 'Follow Up', 'Active', none, 'On Hold', 'Reactivation', none, none, none, 'Inactive']],
  ['remark', [none, 'Follow Up', 'Interested', none, 'Not interested', 'No response', 'Meeting Scheduled', none, none, 'Inactive'],
    [none, 'Follow Up', 'Active', none, 'On Hold', 'Reactivation', 'Meeting Scheduled', none, none, 'Inactive']],
])('labels of "%s", in both builds', (place, usual, ostavel) => {
  expect(codes.map((code) => labelOf(place, code))).toEqual(usual);
  inOstavel();
  expect(codes.map((code) => labelOf(place, code))).toEqual(ostavel);
});

const keys: OutcomeKey[] = ['followUp', 'interested', 'noResp', 'notInterested'];

test.each<[shown: LeadStatus | undefined, stored: LeadStatus, after: (LeadStatus | undefined)[]]>([
  [2, 2, [2, 3, 2, 5]],
  [3, 3, [3, 3, 3, 5]],
  [5, 5, [2, 3, 5, 5]],
  [6, 6, [2, 3, 6, 5]],
  // The user has selected another status than the stored one, or pressed another outcome before.
  [2, 3, [2, 3, 3, 5]],
  [3, 5, [2, 3, 5, 5]],
  [5, 3, [2, 3, 3, 5]],
  [6, 3, [2, 3, 6, 5]],
  [undefined, 7, [none, none, none, none]],
])('a later call while the selector shows %s, and %s is stored', (shown, stored, after) => {
  expect(keys.map((key) => resolveCall(key, shown, stored))).toEqual(after);
  inOstavel();
  expect(keys.map((key) => resolveCall(key, shown, stored))).toEqual([2, 3, 6, 5]);
});

test.each<[stored: LeadStatus, after: LeadStatus[]]>([
  [1, [2, 3, 6, 5]],
  [3, [3, 3, 3, 5]],
  // A colleague has agreed on a meeting: the selector has no such status.
  [7, [7, 7, 7, 7]],
])('a first call of a lead that has the status %s by then', (stored, after) =>
  expect(keys.map((key) => statusAfterFirstCall(key, stored))).toEqual(after),
);

test('whoever writes more about a call means its outcome; another outcome begins new minutes', () => {
  const begun = newCall(new Date(2024, 2, 7, 15, 45, 12));
  const called = withOutcome(begun, 'followUp', 3);
  expect(called).toMatchObject({ statusCode: 3, callLeadStatus: 2 });
  expect(entryOf(called)).toEqual({ isEmailSend: false, callLeadStatus: 2, updateDate: '2024-3-7', updateTime: expect.stringContaining('45:12') });
  const written = applyEdits(applyEdits(called, { minutes: 'Call again' }), { day: new Date(2024, 2, 9) });
  expect(written).toMatchObject({ statusCode: 2 });
  expect(entryOf(written)).toMatchObject({ updateDate: '2024-3-9', text: 'Call again' });
  expect(entryOf(withOutcome(written, 'noResp', 6))).not.toHaveProperty('text');
  // If the selector shows no status, the call has none either, and the form can't be sent.
  expect(withOutcome(written, 'noResp', undefined).statusCode).toBeUndefined();
});

test.each([
  ['98450 12345', '+91', '919845012345'],
  ['098450-12345', '+91', '919845012345'],
  ['+91 98450 12345', '+91', '919845012345'],
  // Also ten digits, but with the code of Singapore.
  ['+65 9123 4567', '+91', '6591234567'],
  ['9845012345', undefined, '9845012345'],
])('WhatsApp finds %s in a firm with the code %s', (phone, code, number) => expect(whatsappNumber(phone, code)).toBe(number));
