import type { QuoData, QuotationItem } from '@/domain/quotations/types';
import { exactProduct, shownNumber, shownProduct } from '@/domain/quotations/amounts';
import { isEditLocked, isEdited, maySubmit, sectionsOf } from './review';
import { AddMe, newShare, sharedRecord } from './share';
import { summaryOf } from '@/domain/quotations/summary';

const record: QuoData = {
  _id: 'v2',
  boqUid: 'boq',
  BOQName: 'Whole home',
  versionName: 'V2',
  projectId: 'p',
  initiatorId: 'meera',
  isDraft: false,
  approvers: [],
};
const member = (_id: string) => ({ _id, fullName: _id });

test.each([
  [1000, '₹1,000'],
  ['2.50', '₹2.50'],
  ['0012345.', '₹12,345'],
  ['0.5', '₹0.5'],
  ['', '-'],
  ['two', '-'],
  [undefined, '-'],
])('%s as it is shown', (amount, shown) => expect(shownNumber(amount, '₹')).toBe(shown));

test.each([
  ['0.5', 5, '3', '2.5'],
  [3, '0.1', '0', '0.3'],
  [3, undefined, '-', '-'],
  [1200, 3, '3,600', '3,600'],
])('%s times %s', (quantity, price, whole, exact) =>
  expect([shownProduct(quantity, price), exactProduct(quantity, price)]).toEqual([whole, exact]),
);

test.each([
  [{ isApprovedByTM: 3 }, true],
  [{ isApproved: 2, isDraft: 'false' }, true],
  [{ isApprovedByTM: 3, isDraft: true }, false],
  [{ isApprovedByTM: 1 }, false],
] as const)('whether %j is locked', (given, locked) => expect(isEditLocked({ ...record, ...given })).toBe(locked));

test.each([
  ['meera', { isApprovedByTM: 0 }, true],
  ['vikram', { isApprovedByTM: 0, approvers: [{ userId: 'vikram', isApproved: false }] }, true],
  ['kabir', { isApprovedByTM: 0 }, false],
  ['meera', { isApprovedByTM: 1 }, false],
  ['meera', { isApprovedByTM: 3 }, false],
])('whether %s may submit %j', (me, given, may) => expect(maySubmit({ ...record, ...given }, me)).toBe(may));

test('other values count as an edit, also when they come to the same sum', () => {
  const holding = (item: Partial<QuotationItem>) => ({
    ...record,
    categories: [{ _id: 'c', categoryName: 'Kitchen', catergoryData: [{ name: 'Base', item: [item as QuotationItem] }] }],
  });
  const loaded = holding({ quantity: 2, price: 100 });
  expect(isEdited(holding({ quantity: '4', price: '50' }), loaded)).toBe(true);
  expect(isEdited(holding({ quantity: '2.0', price: '100.00' }), loaded)).toBe(false);
});

test('there is a page of specifications if it has one to show', () => {
  const group = (itemSpec: string) => ({ name: '', item: [{ itemSpec } as QuotationItem] });
  const pages = (...specs: string[]) =>
    sectionsOf({ ...record, categories: [{ _id: 'c', categoryName: 'Kitchen', catergoryData: specs.map(group) }] }).map(({ name }) => name);
  expect(pages('Marine plywood', '')).toEqual(['All Items', 'Kitchen', 'Specification']);
  expect(pages('', 'Marine plywood')).toEqual(['All Items', 'Kitchen']);
});

test('one approver, or the two chosen last', () => {
  const chosen = (kind: 1 | 2, ...ids: string[]) =>
    ids.reduce((share, id) => ({ ...share, approvers: AddMe(share, member(id)) }), { ...newShare, kind }).approvers.map(({ _id }) => _id);
  expect(chosen(1, 'a', 'b')).toEqual(['b']);
  expect(chosen(2, 'a', 'b', 'c')).toEqual(['b', 'c']);
});

const { _id: _known, ...sent } = record;
const people = { approvers: [member('asha'), member('vikram')], watchers: [member('kabir')] };
const common = { ...sent, watchers: ['kabir'], isLocked: true };
test.each([
  [{}, { ...common, approverId: '', assignToId: 'asha', approverType: 2 }],
  [{ approvers: [] }, { ...common, approverId: '', assignToId: '', approverType: 2 }],
  [
    { kind: 2 as const },
    {
      ...common,
      approverId: '',
      assignToId: 'asha',
      approverType: 1,
      approvers: [
        { userId: 'asha', isApproved: false },
        { userId: 'vikram', isApproved: false },
      ],
    },
  ],
  [{ isForClient: true }, { ...common, clientId: 'rohan' }],
])('what is sent for %j', (share, body) =>
  expect(sharedRecord(record, { ...newShare, ...people, ...share }, 'rohan')).toEqual(body),
);

test('charges and discounts of nothing have no row', () => {
  const summary = summaryOf({
    ...record,
    discount: { lumpsum: '0' },
    packagingCharges: { amount: '' },
    transitCharges: { amount: '0' },
    transportationCharges: { amount: 50 },
  });
  expect(summary.discount).toBeUndefined();
  expect(summary.charges).toEqual([{ name: 'Transportation Charges', amount: 50 }]);
});

test('without its amounts a quotation has no worth, instead of one of 0', () => {
  const categories = [{ _id: 'c', categoryName: 'Kitchen' }];
  const worths = (netTotal?: string) => {
    const { categories: rows, worth } = summaryOf({ ...record, categories, netTotal });
    return [String(rows[0].worth), worth];
  };
  expect([worths(), worths('0.00')]).toEqual([['undefined', undefined], ['0', '0.00']]);
});
