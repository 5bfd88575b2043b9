import type { AccountsSummaryRow } from '@/domain/accounts/types';
import { entryLine, tables } from './tables';

const [orders, expenses, receipts] = tables;
const rows = (...given: Partial<AccountsSummaryRow>[]) => given.map((row, at) => ({ _id: String(at), ...row }));

test.each([
  [orders, { workOrderValue: '1500.75', Totalamount: 500.25 }, ['1500.75', '500.25', '1,000.5']],
  [orders, { workOrderValue: '', Totalamount: 1000 }, ['0', '1,000', '-1,000']],
  [expenses, { purchaseOrderAmount: 1500.75, Totalamount: '500.9' }, [1500.75, '500.9', '1000']],
  [expenses, { Totalamount: 700.5 }, ['0', 700.5, 700.5]],
  [receipts, { workOrderAmount: '0.3', Totalamount: 0.1 }, ['0.3', 0.1, '0.2']],
])('the amounts of a row %#', (table, row, amounts) => expect(table.amountsOf(rows(row)[0])).toEqual(amounts));

test.each([
  [orders, [{ workOrderValue: 1500.75, Totalamount: 500.25 }, { workOrderValue: '10.9' }], ['1510', '500', '1010']],
  [expenses, [{ purchaseOrderAmount: 100.9, Totalamount: 40.1 }, { Totalamount: 7.5 }], [undefined, undefined, '67']],
  [receipts, [{ workOrderAmount: 100.5, Totalamount: 40 }, { workOrderAmount: '0.25' }], [undefined, undefined, '60.75']],
])('totals %#', (table, given, total) => expect(table.totalOf(rows(...given))).toEqual(total));

test('what opens under a row', () => {
  const [order] = rows({ createdAt: '2026-03-05T10:00:00', workOrder: 1000, received: '99.5' });
  expect(orders.detail.line?.(order, (amount) => `₹ ${amount}`).cells).toEqual(['05-03-2026', '₹ 1000', '₹ 99.5', '₹ 900.5']);
  expect(entryLine({ _id: 'a', credit: '250' }, '₹').cells).toEqual(['-', '-', '₹250']);
});
