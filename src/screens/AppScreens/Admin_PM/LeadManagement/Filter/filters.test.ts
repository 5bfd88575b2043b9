import type { LeadRecord } from '@/domain/leads/types';
import { ALL, applyFilter, type Choices, dragBound, HIGHEST, optionsOf, type PriceRange, withOption } from './filters';

const at = (hour: number, minute = 0, day = 5) => new Date(2025, 0, day, hour, minute);
const lead = (_id: string, more: Partial<LeadRecord>): LeadRecord => ({ _id, name: _id, clientName: _id, projectId: '', ...more });

const leads = [
  lead('a', { createdAt: at(9, 30).toISOString(), leadStatus: 2, city: 'Pune', clouserMonth: 'Mar', budget: '500', leadSource: 'Website', isQuotationSent: true, quotations: [{ total: 9 }, { total: '700.50' }] }),
  lead('b', { createdAt: at(18, 0, 6).toISOString(), leadStatus: 3, city: 'Kochi', clouserMonth: 'Sep', budget: '', leadSource: 'Referral', isQuotationSent: false, quotations: [{ total: 0 }], leadUpdates: [{ updateDate: '2025-1-7' }] }),
  lead('c', { createdAt: at(23, 59, 7).toISOString(), leadStatus: 1, budget: '2-5 Lakh', leadUpdates: [{ updateDate: '2025-1-7' }, { isComment: true }] }),
  lead('d', { assignedTo: { _id: '1', fullName: 'Sana', email: '' }, budget: '1,200', leadSource: 'Website' }),
];

test.each<[string, Choices, string]>([
  ['nothing chosen', {}, 'abcd'],
  ['one end of a range', { date: { start: at(0) } }, 'abcd'],
  ['one day', { date: { start: at(23), end: at(1) } }, 'a'],
  ['days in the wrong order', { date: { start: at(0, 0, 7), end: at(0) } }, ''],
  ['every status', { status: [ALL] }, 'abcd'],
  ['two statuses', { status: ['2', '1'] }, 'ac'],
  ['a month, which leads have shorter', { expClosure: ['March', 'Sept'] }, 'ab'],
  ['a city', { area: ['Pune'] }, 'a'],
  ['a budget; an empty one is 0, a label none', { budget: [0, 500] }, 'ab'],
  ['a budget written in groups', { budget: [1000, 2000] }, 'd'],
  ['no upper bound', { budget: [0, 0] }, 'abcd'],
  ['an assignee', { assignedTo: ['Sana'] }, 'd'],
  ['two sources, and a status of one of them', { source: ['Website', 'Referral'], status: ['3'] }, 'b'],
  ['the last call; a remark after it hides it', { lastCall: { start: at(0, 0, 7), end: at(0, 0, 7) } }, 'b'],
  ['leads to follow up', { followUp: { start: at(0), end: at(0, 0, 9) } }, 'a'],
  ['quotation sent', { quotationSent: ['Yes'] }, 'a'],
  ['none sent', { quotationSent: ['No'] }, 'b'],
  ['the last quotation', { quotationValue: [0, 999] }, 'a'],
  ['a time of day', { time: { start: at(9), end: at(9, 30) } }, 'a'],
  ['a time over midnight', { time: { start: at(22), end: at(2) } }, ''],
])('%s', (_, choices, expected) => {
  expect(applyFilter(leads, choices).map(({ _id }) => _id).join('')).toBe(expected);
});

test('options come from the leads, and stay ticked until all are', () => {
  expect(optionsOf('status', leads).map(({ label }) => label)).toEqual([ALL, 'Follow up', 'Interested']);
  expect(optionsOf('source', leads).map(({ value }) => value)).toEqual([ALL, 'Website', 'Referral']);
  expect(optionsOf('assignedTo')).toHaveLength(1);
  const ticked = ['Pune', 'Kochi', 'Pune'].reduce(withOption, []);
  expect([ticked, withOption(ticked, ALL), withOption([ALL], 'Pune')]).toEqual([['Pune', 'Kochi'], [ALL], ['Pune']]);
});

test.each<[string, PriceRange, 0 | 1, number, PriceRange]>([
  ['the lower one, from where both start', [0, 0], 0, 500, [0, 500]],
  ['the upper one, from the far end', [HIGHEST, HIGHEST], 1, 500, [500, HIGHEST]],
  ['the lower one, past the upper one', [100, 300], 0, 500, [300, 300]],
  ['the upper one, past the end', [100, 300], 1, 2 * HIGHEST, [100, HIGHEST]],
])('a finger drags a bound: %s', (_, before, bound, price, after) => {
  expect(dragBound(before, bound, price)).toEqual(after);
});
