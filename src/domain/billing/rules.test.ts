import { endOfAccess, nextBillingDate, priceOf, queryHtml, storagePacks } from './rules';

test.each([
  ['2024-01-31T10:00:00', 'Quarterly', '01 May, 24', '07 Feb, 24'],
  ['2023-11-30T10:00:00', 'Quarterly', '01 Mar, 24', '07 Dec, 23'],
  ['2024-03-01T10:00:00', 'Yearly', '01 Mar, 25', '15 Mar, 24'],
  ['2024-02-29T10:00:00', 'Yearly', '01 Mar, 25', '14 Mar, 24'],
  ['2024-08-05T10:00:00', 'Lifetime', '05 Aug, 24', '05 Aug, 24'],
  ['', 'Yearly', '-', '-'],
])('a period from "%s", %s', (createdAt, plan, next, end) => {
  expect([nextBillingDate(createdAt, plan), endOfAccess({ createdAt, plan })]).toEqual([next, end]);
});

test('storage with its tax, of which the fraction is dropped', () => {
  expect(storagePacks.map(priceOf)).toEqual([
    { subTotal: '₹4,499', tax: '₹809', total: '₹5,308' },
    { subTotal: '₹7,499', tax: '₹1,349', total: '₹8,848' },
    { subTotal: '₹9,499', tax: '₹1,709', total: '₹11,208' },
  ]);
  expect(priceOf({ amount: '100000' }).subTotal).toBe('₹1,00,000');
});

test('a query names a note only where there is one, and what people typed stays text', () => {
  const asha = { clientName: 'Asha <b>', email: 'asha@firm.example' };
  expect(queryHtml(asha, '')).not.toContain('Note:');
  expect(queryHtml(asha, '5 < 6')).toContain('<p><b>Name:</b> Asha &#60;b&#62;</p>\n<p><b>Phone No:</b> </p>');
  expect(queryHtml(asha, '5 < 6')).toContain('<p><b>Note:</b> 5 &#60; 6</p>');
  // A firm's own services may store a number.
  expect(queryHtml({ ...asha, phoneNumber: 9_845_012_345 as never }, '')).toContain('<b>Phone No:</b> 9845012345');
});
