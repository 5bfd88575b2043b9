import { companyDetails } from '@/companyDetails';
import { applyEdits, entryOf, newCall, type OutcomeKey, resolveCall, withOutcome } from './calls';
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

// The lead's stored status is 7, which no outcome sets. So the test sees whether a call keeps the status.
test.each<[LeadStatus | undefined, [status: number, position: number][] | undefined]>([
  [2, [[2, 2], [3, 3], [7, 7], [5, 5]]],
  [3, [[7, 7], [3, 3], [7, 7], [5, 5]]],
  [5, [[2, 2], [3, 3], [7, 7], [5, 5]]],
  [6, [[2, 2], [3, 3], [6, 6], [5, 5]]],
  [undefined, undefined],
])('a later call while the selector shows %s', (position, expected) => {
  const resolved = keys.map((key) => resolveCall(key, position, 7));
  expect(resolved).toEqual(expected?.map(([statusCode, to]) => ({ statusCode, position: to })) ?? keys.map(() => undefined));
  inOstavel();
  expect(resolveCall('followUp', position, 7)).toEqual({ statusCode: 2, position: 2 });
});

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
