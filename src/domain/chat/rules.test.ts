import { merge, PAGE_SIZE, withLatest, withOlder } from './history';
import { canDelete, checkDate, entryTime, getMarginTop, isImage, optionsOf, type Reader, repliedId, summaryOf } from './rules';
import { beginsMention, decryptTextMessage, encryptTextMessage, endsMention, tagUser } from './tags';
import type { ChatMessage } from './types';

const NOW = new Date(2024, 0, 10, 15, 5);
const at = (...time: [number, number, number, number, number]) => new Date(...time).toISOString();
const message = (more: Partial<ChatMessage> = {}): ChatMessage => ({
  _id: 'm',
  room: 'r',
  sender: 'me',
  text: '',
  fileLink: [],
  attachedMom: [],
  attachedQuotation: [],
  isDeleted: false,
  createdAt: NOW.toISOString(),
  ...more,
});

test.each([
  ['today', at(2024, 0, 10, 0, 1), '12:01 AM', '15 hours'],
  ['just before midnight', at(2024, 0, 9, 23, 59), '11:59 PM 9th Jan', 'Yesterday'],
  ['the day before yesterday', at(2024, 0, 8, 23, 59), '11:59 PM 8th Jan', '8/01/2024'],
  ['last year', at(2023, 0, 5, 15, 5), '3:05 PM 5th Jan', '5/01/2023'],
])('the time of %s', (_, createdAt, under, beside) => {
  expect([checkDate(createdAt, NOW), entryTime(createdAt, NOW)]).toEqual([under, beside]);
});

test.each([
  ['me', undefined, 24],
  ['me', 'me', 16],
  ['me', 'b', 24],
  ['b', 'me', 24],
  ['b', 'c', 16],
])('a message of %s above one of %s', (sender, newer, gap) => {
  expect(getMarginTop(message({ sender }), newer ? message({ sender: newer }) : undefined, 'me')).toBe(gap);
});

const own = message();
const old = message({ createdAt: new Date(NOW.getTime() - 1_800_001).toISOString() });
const lastMoment = message({ createdAt: new Date(NOW.getTime() - 1_800_000).toISOString() });
test.each<[string, ChatMessage, Partial<Reader>, string]>([
  ['an own one', own, {}, 'Reply, Copy Text, Delete'],
  ['an own one of half an hour ago', lastMoment, {}, 'Reply, Copy Text, Delete'],
  ['an older own one', old, {}, 'Reply, Copy Text'],
  ['somebody else’s', message({ sender: 'b' }), {}, 'Reply, Copy Text, Chat Privately'],
  ['somebody else’s in a room of two', message({ sender: 'b' }), { isPersonal: true }, 'Reply, Copy Text'],
  ['the client’s', message({ sender: 'client' }), { clientId: 'client' }, 'Reply, Copy Text'],
  ['an own one after the removal', own, { isRemoved: true }, 'Copy Text'],
])('the options of %s', (_, one, more, names) => {
  const reader = { userId: 'me', ...more };
  expect(optionsOf(one, reader, canDelete(one, reader, NOW)).map(({ name }) => name).join(', ')).toBe(names);
});

test('what stands for a message, and what it answers', () => {
  const file = (link: string) => ({ fileLink: [{ link, name: 'Plan.pdf', id: '' }] });
  expect([{ text: 'Hi' }, file('a.png'), file('a.PNG'), { isDeleted: true, text: '' }, {}].map(summaryOf)).toEqual([
    'Hi',
    'Photo',
    'Plan.pdf',
    'This message was deleted.',
    '',
  ]);
  expect(['a.HEIC', 'a.heic', 'a.JPG', 'a.pdf', 'png'].filter(isImage)).toEqual(['a.HEIC', 'a.JPG']);
  expect([{}, { messageReplyId: '' }, { messageReplyId: 'a' }, { messageReplyId: 'a', repliedMessage: { id: 'b' } }].map((more) => repliedId(message(more)))).toEqual([
    undefined,
    undefined,
    'a',
    'b',
  ]);
});

const said = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, step) => message({ _id: String(from + step), createdAt: new Date(from + step).toISOString() }));
const ids = (messages: ChatMessage[]) => messages.map(({ _id }) => _id).join(' ');

test('answers and events make one history, in order, whichever comes first', () => {
  const known = withLatest(undefined, said(3, 5));
  expect(known.hasFirstMessage).toBe(true);
  expect(ids(merge(known.messages, said(6, 6)))).toBe('6 5 4 3');
  expect(ids(merge(known.messages, [...said(1, 3), ...said(6, 6)]))).toBe('6 5 4 3 2 1');
  expect(merge(known.messages, [{ ...known.messages[1], isDeleted: true }])[1].isDeleted).toBe(true);
  const part = withLatest(undefined, said(201, 200 + PAGE_SIZE));
  const whole = withOlder(part, said(150, 200));
  expect([part.hasFirstMessage, whole.hasFirstMessage, whole.messages.length]).toEqual([false, true, 151]);
  // The messages in between are missing. The app drops the older ones, and loads all again when the user scrolls up.
  expect(withLatest(part, said(501, 500 + PAGE_SIZE)).messages).toHaveLength(PAGE_SIZE);
  expect(withLatest(part, said(250, 249 + PAGE_SIZE)).messages).toHaveLength(149);
});

const [asha, om] = [{ _id: 'a', fullName: 'Asha Menon' }, { _id: 'o', fullName: 'Om' }];

test.each([
  ['', '@', 'begins'],
  ['to ', 'to @', 'begins'],
  ['a', 'a@', undefined],
  ['a @', 'a ', 'ends'],
  ['a @Om', '', 'ends'],
  ['a @b', 'a @', undefined],
])('after "%s" the text "%s" %s a mention', (before, text, change) => {
  expect(beginsMention(before, text)).toBe(change === 'begins');
  expect(endsMention(before, text)).toBe(change === 'ends');
});

test('names are written out while typing, and travel as ids beside bare signs', () => {
  const first = tagUser({ text: 'Hello @, look', tagged: [], caret: 7 }, asha);
  expect(first).toEqual({ text: 'Hello @Asha Menon , look', tagged: [asha], caret: 18 });
  const second = tagUser({ ...first, text: `@${first.text}`, caret: 1 }, om);
  expect(second.tagged).toEqual([om, asha]);
  expect(encryptTextMessage(second.text, second.tagged)).toEqual({ text: '@ Hello @ , look', userIds: ['o', 'a'] });
});

test.each([
  ['@ and @', ['Om', 'Asha'], '[@Om] and [@Asha]'],
  ['mail a@b to @', ['Om'], 'mail a[@Om]b to @'],
  ['no sign', ['Om'], 'no sign'],
])('“%s” with the names %s', (text, names, read) => {
  expect(decryptTextMessage(text, names).map((piece) => (piece.isTag ? `[${piece.text}]` : piece.text)).join('')).toBe(read);
});
