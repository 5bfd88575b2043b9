import { orderDocument, orderPage } from './document';
import type { PurchaseOrderRecord } from './types';

const order: PurchaseOrderRecord = {
  _id: '1',
  po_number: 'P-7',
  newPOId: 'N-7',
  poStatus: 1,
  createdAt: '2026-03-05T20:15:00.000Z',
  clientName: '<img src=x onerror=alert(1)>',
  vendorId: { _id: 'v', name: 'Deccan Ply', companyName: 'Deccan Ply & Laminates' },
  item: [{ itemId: 'a', itemsName: 'Plywood', boqRate: 345, vendor_rate: 250, quantity: 2, unit: 'nos' }],
  subTotal: 500,
  transportationCost: { insurance: 100, labour: '50', packaging: 0, transportation: 25.1 },
  grandTotal: 797,
  termsCondition: { text: '<ol><li>Sheets are counted</li></ol><script>steal()</script>' },
  paymentTerms: { templateItems: [{ sNo: 1, particular: 'On delivery', amount: 797, margin: 100 }] },
};

const firm = { companyName: 'Alder & Finch Interiors', currencySymbol: '₹' };

test('what a document says', () => {
  expect(orderDocument(order, firm, false)).toMatchObject({
    buyer: 'Alder & Finch Interiors',
    number: 'P-7',
    createdOn: '2026-03-05',
    deliveredOn: '-',
    items: [{ name: 'Plywood\nQuantity: 2 nos', total: '500' }],
    otherCost: '175.1',
    netTotal: '675.1',
    grandTotal: '797',
    inWords: 'INR. Seven hundred ninety seven only',
    payments: [{ particular: 'On delivery', margin: '100%' }],
  });
  expect(orderDocument({ ...order, poStatus: 3, newPOId: '' }, firm, false).number).toBe('-');
  // Some firms' services return the amount only as `po_amount`.
  expect(orderDocument({ ...order, grandTotal: 0, po_amount: 1500.5 }, firm, false)).toMatchObject({
    grandTotal: '1500.5',
    inWords: expect.stringMatching(/^INR\. One thousand five hundred/),
  });
});

test('the vendor of a firm in another country doesn’t read rupees', () => {
  const abroad = { ...firm, currency: 'DIRHAM', currencySymbol: 'د.إ' };
  expect(orderDocument({ ...order, grandTotal: 294234.3 }, abroad, false).inWords).toBe('DIRHAM 294,234.3');
});

test('who may not see prices finds none of them', () => {
  const page = orderPage(orderDocument(order, firm, true), 'Deccan Ply', undefined);
  for (const amount of ['345', '250', '500', '175', '675', '797', 'Seven']) expect(page).not.toContain(amount);
});

test('what people typed stays text; terms keep their structure, and nothing that runs', () => {
  const page = orderPage(orderDocument(order, firm, false), 'Deccan Ply & Laminates', 'https://x.example/"onload="a.png');
  expect(page).toMatch(/<ol><li[^>]*>Sheets are counted<\/li><\/ol>/);
  expect(page).toContain('Deccan Ply &#38; Laminates');
  expect(page).not.toMatch(/<img src=x|<script|"onload="/);
});

test('a record without anything still has a page', () => {
  expect(orderPage(orderDocument({ _id: '1' }, {}, false), '-', undefined)).toContain('PURCHASE ORDER');
});
