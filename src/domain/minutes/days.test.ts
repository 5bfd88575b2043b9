import { meetingDay, momSections } from './days';
import type { MomRecord } from './types';

const now = new Date(2026, 2, 10, 9);
const at = (...when: [number, number, number?]) => String(new Date(2026, ...when));

test.each([
  ['12 March', at(2, 12), 'Upcoming'],
  ['tomorrow', at(2, 11), 'Upcoming'],
  ['later today', at(2, 10, 18), 'Today'],
  ['today', at(2, 10), 'Today'],
  ['late yesterday', at(2, 9, 23), 'Last 7 Days'],
  ['3 March', at(2, 3), 'Last 7 Days'],
  ['2 March at 15:00', at(2, 2, 15), 'Last 7 Days'],
  ['2 March', at(2, 2), 'Older'],
  ['an instant of the older form', new Date(2026, 2, 9).toISOString(), 'Last 7 Days'],
  ['no day', '', undefined],
  ['no date', 'soon', undefined],
])('minutes of %s', (_when, date, title) => {
  expect(momSections([{ date } as MomRecord], now)[0]?.title).toBe(title);
});

test('sections come in their order, and keep that of their minutes', () => {
  const moms = [at(2, 2), at(2, 10), at(2, 20), at(2, 1)].map((date, index) => ({ _id: String(index), date }) as MomRecord);
  const shown = momSections(moms, now).map(({ title, order, moms: within }) => [title, order, within.map(({ _id }) => _id).join()]);
  expect(shown).toEqual([['Upcoming', 1, '2'], ['Today', 2, '1'], ['Older', 4, '0,3']]);
});

test.each([
  [undefined, '10 Mar'],
  [{ startTime: new Date(2026, 2, 9, 15).toISOString(), endTime: new Date(2026, 2, 9, 16, 30).toISOString() }, '10 Mar, 3:00\u00A0PM to 4:30\u00A0PM'],
  [{ startTime: new Date(2026, 2, 9, 15).toISOString(), endTime: '' }, '10 Mar, 3:00\u00A0PM'],
])('a meeting with the time %j is on %s', (time, when) => expect(meetingDay({ date: at(2, 10), time }, 'D MMM')).toBe(when));
