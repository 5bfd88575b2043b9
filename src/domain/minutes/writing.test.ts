import { newItem, newSection } from './material';
import { addressRefusal, withClient, withoutClient } from './sharing';
import type { MomDetails, MomRecord, ShareWithEntry } from './types';
import { dateText, hourFrom, isChanged, newMom, refusalOf, reopened, toStore, withTypedAddress } from './writing';

const member = { email: 'meera@firm.example', name: 'Meera Nair', id: 'm1' };
const full = { title: 'Visit', location: 'Site', points: 'Tiles', shareWith: [member] };
const item = { ...newItem(), boqItem: 'Counter', materialType: 'Quartz', materialCode: 'QZ-18', company: 'Stonefield' };
const written = (template: string, change: Partial<MomDetails> = {}): MomDetails => ({
  ...newMom(template, 'p1', 'u1'),
  ...full,
  ...(template === 'Material' && { points: '', sections: [newSection('Hall', [item])] }),
  ...change,
});

const DETAILS = 'Enter all details !!!';
const ITEMS = 'Enter all Material Items !!!';
const noTime = { startTime: '', endTime: '' };

test.each<[template: string, change: Partial<MomDetails>, refusal: string | undefined]>([
  ['Minutes', {}, undefined],
  ['Minutes', { location: '' }, DETAILS],
  ['Minutes', { points: '' }, DETAILS],
  ['Minutes', { shareWith: [] }, DETAILS],
  ['Minutes', { title: '' }, DETAILS],
  ['Minutes', { title: '', projectId: '' }, 'Select Project !!!'],
  ['Minutes', { typedAddress: 'Latha' }, 'Please Enter Valid Email !!!'],
  ['Minutes', { typedAddress: ' ' }, undefined],
  ['Notes', { location: '', shareWith: [] }, undefined],
  ['Notes', { points: '' }, DETAILS],
  ['Agenda', {}, undefined],
  ['Agenda', { time: undefined }, DETAILS],
  ['Agenda', { time: noTime }, DETAILS],
  ['Agenda', { time: { ...noTime, endTime: '2026-03-10T09:00:00.000Z' } }, undefined],
  ['Material', {}, undefined],
  ['Material', { location: '' }, DETAILS],
  ['Material', { sections: [] }, undefined],
  ['Material', { sections: [newSection('Hall', [item, { ...item, company: '' }])] }, ITEMS],
  ['Discussion', { points: '' }, DETAILS],
])('%s with %j, to be published: %s', (template, change, refusal) => expect(refusalOf(written(template, change), false)).toBe(refusal));

test.each([
  [{ points: '', location: '', shareWith: [], sections: [newSection('Hall')] }, undefined],
  [{ title: '' }, 'Please Enter Title !!!'],
  [{ title: '', projectId: '' }, 'Select Project !!!'],
])('a draft with %j: %s', (change, refusal) => expect(refusalOf(written('Material', change), true)).toBe(refusal));

test('a typed address counts without the keyboard’s last key, and nothing that is no address', () => {
  const typed = (typedAddress: string) => toStore(withTypedAddress(written('Minutes', { typedAddress }), 'me@firm.example'), false).shareWith;
  expect(typed('new@site.example')).toEqual([member.email, 'new@site.example']);
  for (const none of ['', 'new', 'me@firm.example', member.email]) expect(typed(none)).toEqual([member.email]);
});

test('an agenda is stored with the moments at which its meeting starts and ends, also if the clocks change until then', () => {
  const times = (hour: number) => {
    const agenda = written('Agenda', { date: dateText(new Date(2026, 9, 28)), time: hourFrom(new Date(2026, 9, 20, hour)) });
    const { date, time } = toStore(agenda, false);
    return [date, time?.startTime, time?.endTime];
  };
  expect(times(10)).toEqual(['Wed Oct 28 2026 10:00:00 GMT+0100', '2026-10-28T09:00:00.000Z', '2026-10-28T10:00:00.000Z']);
  expect(times(23)).toEqual(['Wed Oct 28 2026 23:00:00 GMT+0100', '2026-10-28T22:00:00.000Z', '2026-10-28T23:00:00.000Z']);
});

test.each(['America/Los_Angeles', 'Pacific/Auckland'])('in %s, minutes have the day that their author has picked', (timeZone) => {
  const { date } = toStore(written('Minutes', { date: dateText(new Date(2026, 9, 28)) }), false);
  expect(new Date(date).toLocaleDateString('en-GB', { timeZone })).toBe('28/10/2026');
});

test('a draft comes back as it was left, and nothing in it counts as changed', () => {
  const stored = {
    ...toStore(written('Minutes', { attachments: [{ fileLink: 'https://files/u/Site%20plan.pdf', fileName: 'x', uuid: '1' }] }), true),
    _id: 'd1',
    items: [],
    createdAt: '2026-03-10T09:00:00.000Z',
    new: false,
    commentsCount: 0,
  } as unknown as MomRecord;
  const draft = reopened(stored);
  expect(draft).toMatchObject({ _id: 'd1', shareWith: [member.email], attachments: [{ fileName: 'Site plan.pdf' }] });
  const { shareWith, attachments, createdAt } = stored;
  expect(toStore(draft, false)).toMatchObject({ isDraft: false, shareWith, attachments, createdAt });
  expect(isChanged(draft, draft)).toBe(false);
  expect(isChanged({ ...draft, typedAddress: 'a' }, draft)).toBe(true);
});

const client = { clientId: 'c1', clientName: 'Rohan Iyer', clientEmail: 'rohan@clients.example' };
const other = { clientId: 'c2', clientName: 'Priya', clientEmail: 'priya@clients.example' };
const emailsOf = (list: ShareWithEntry[]) => list.map((entry) => (typeof entry === 'string' ? entry : entry.email));

test('minutes go to the client of their project alone', () => {
  const first = withClient([], client);
  expect(emailsOf(withClient([...first, member], other))).toEqual([other.clientEmail, member.email]);
  const last = withClient([member], client);
  expect(emailsOf(last)).toEqual([member.email, client.clientEmail]);
  expect(emailsOf(withoutClient(last))).toEqual([member.email]);
  expect(withClient([member], { ...client, clientEmail: '' })).toEqual([member]);
  expect(emailsOf(withClient([client.clientEmail], client))).toEqual([client.clientEmail]);
});

test.each([
  ['meera@firm', 'Please Enter Valid Email !!!'],
  ['me@firm.example', 'Can Not Enter Own Email !!!'],
  ['meera@firm.example', 'Already Selected Or Entered  !!!'],
  ['bare@firm.example', 'Already Selected Or Entered  !!!'],
  ['Meera@firm.example', undefined],
  ['meera@firm.example ', undefined],
])('the address "%s": %s', (typed, refusal) => {
  expect(addressRefusal(typed, [member, 'bare@firm.example'], 'me@firm.example')).toBe(refusal);
});
