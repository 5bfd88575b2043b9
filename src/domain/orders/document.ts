import { firmName } from '@/domain/company/requests';
import type { CompanySettingDetails } from '@/domain/company/types';
import { type Amount, exactText, sum, times, withCommas } from '@/domain/money/decimal';
import { amountInWords } from '@/domain/money/words';
import { cleanHtml } from '@/services/cleanHtml';
import { escapeHtml } from '@/services/html';
import { poAmount, poNumber } from './rules';
import type { PurchaseOrderRecord } from './types';

const NOTHING = '-';
const text = (value: Amount) => (value === undefined || value === null || value === '' ? NOTHING : String(value));
/** Returns the date of an ISO time. */
const dayOf = (time: string | undefined) => text(time?.slice(0, 10));

/** Returns the amount in words. These only exist for rupees: other currencies get their name and the number. */
function inWords(amount: Amount, { currency, currencySymbol }: Partial<CompanySettingDetails>): string {
  return (currencySymbol || '₹') === '₹' ? amountInWords(amount) : `${currency || currencySymbol} ${withCommas(amount)}`;
}

type OrderDocument = ReturnType<typeof orderDocument>;

/** Returns the texts of the document of a firm's order, for the PDF and the screen. With `hidePrices` it has no amounts. */
export function orderDocument(order: PurchaseOrderRecord, firm: Partial<CompanySettingDetails>, hidePrices: boolean) {
  const { item = [], transportationCost = {}, vendorId, subTotal } = order;
  const { insurance, labour, packaging, transportation } = transportationCost;
  const otherCost = sum([insurance, labour, packaging, transportation]);
  const grandTotal = poAmount(order) ?? order.grandTotal;
  const price = (amount: Amount) => (hidePrices ? NOTHING : text(amount));
  return {
    buyer: firmName(firm),
    number: poNumber(order),
    createdOn: dayOf(order.createdAt),
    deliveredOn: dayOf(order.deliveryDate),
    client: text(order.clientName),
    address: text(order.deliveryDetails),
    vendorCompany: text(vendorId?.companyName),
    vendorName: text(vendorId?.name),
    items: item.map(({ itemId, itemsName, quantity, unit, vendor_rate }) => ({
      itemId,
      // The vendor has to know how much to deliver. On a line of its own, no number in the name can be mistaken for it.
      name: `${text(itemsName)}\nQuantity: ${[text(quantity), unit].filter(Boolean).join(' ')}`,
      total: price(exactText(times(quantity, vendor_rate))),
    })),
    subTotal: price(subTotal),
    otherCost: price(exactText(otherCost)),
    netTotal: price(exactText(sum([otherCost, subTotal]))),
    grandTotal: price(grandTotal),
    inWords: price(grandTotal) === NOTHING ? NOTHING : inWords(grandTotal, firm),
    /** The terms are HTML. */
    terms: text(order.termsCondition?.text),
    payments: (order.paymentTerms?.templateItems ?? []).map(({ particular, margin }) => ({
      particular: text(particular),
      margin: `${text(margin)}%`,
    })),
  };
}

const ACCENT = '#9E1946';
const line = '1px solid #d9d9d9';
const cell = `border: ${line}; padding: 6px 8px; vertical-align: top; overflow-wrap: anywhere`;
const table = 'width: 100%; border-collapse: collapse; table-layout: fixed';
const shaded = `${cell}; background: #f1f1f1; text-align: left; font-weight: bold`;
const box = `border: ${line}; padding: 8px; margin-top: 8px`;

/** Returns the HTML page of an order's PDF. All styles are inline, as `makePdf` requires. */
export function orderPage(values: OrderDocument, supplier: string, companyLogo: string | undefined): string {
  const at = (label: string, value: string, span = 1) =>
    `<td colspan="${span}" style="${cell}"><span style="color: #666">${label}</span><br>${escapeHtml(value)}</td>`;
  const row = (cells: string) => `<tr style="break-inside: avoid">${cells}</tr>`;
  const total = (label: string, value: string, weight = 'normal') =>
    `<td style="${cell}; font-weight: ${weight}">${label}</td><td style="${cell}; font-weight: ${weight}; text-align: right">${escapeHtml(value)}</td>`;
  const logo = companyLogo ? `<img src="${escapeHtml(companyLogo)}" alt="company logo" style="height: 50px">` : '';
  const { buyer, items, payments } = values;
  // Terms can be longer than a page. Keep each paragraph whole: in browsers, a page could end in the middle of a line.
  const terms = cleanHtml(values.terms).replace(/<(li|p)>/g, '<$1 style="break-inside: avoid">');
  return `
<div style="font-size: 12px; line-height: 1.4">
  <div>${logo}</div>
  <div style="height: 2px; margin: 8px 0; background: ${ACCENT}"></div>
  <div style="border: ${line}; padding: 12px">
    <h2 style="margin: 0 0 12px; text-align: center; font-weight: normal; font-size: 20px">PURCHASE ORDER</h2>
    <table style="${table}">
      ${row(at('Invoice to', buyer) + at('Purchase Order No', values.number) + at('Date of Creation', values.createdOn))}
      ${row(at('Dispatch to', values.client) + at('Date of Delivery:', values.deliveredOn) + at('Destination', NOTHING))}
      ${row(at('Supplier', supplier) + at('Delivery Address', values.address, 2))}
    </table>
    <table style="${table}; margin-top: 8px">
      <tr><th style="${shaded}; width: 10%">S.NO</th><th style="${shaded}; width: 70%">ITEM DESCRIPTION</th><th style="${shaded}; width: 20%; text-align: right">TOTAL</th></tr>
      ${items
        .map(({ name, total }, index) =>
          row(
            `<td style="${cell}">${index + 1}</td><td style="${cell}; white-space: pre-line">${escapeHtml(name)}</td><td style="${cell}; text-align: right">${escapeHtml(total)}</td>`,
          ),
        )
        .join('')}
    </table>
    <table style="${table}; margin-top: 8px; break-inside: avoid">
      <tr><td rowspan="5" style="width: 50%; border: ${line}"></td>${total('sub Total', values.subTotal)}</tr>
      <tr>${total('Other Cost', values.otherCost)}</tr>
      <tr>${total('Net Total', values.netTotal)}</tr>
      <tr>${total('GST/VAT (18%)', NOTHING)}</tr>
      <tr>${total('GRAND TOTAL', values.grandTotal, 'bold')}</tr>
    </table>
    <table style="${table}; margin-top: 8px">
      ${row(at('Amount Chargable (in words)', values.inWords) + at(`For ${escapeHtml(buyer)}`, 'No signature request'))}
    </table>
    <div style="padding-top: 8px; break-inside: avoid">
      <div style="${box}; margin-top: 0">
        <b>Terms &amp; Conditions</b>
        <ol style="margin: 8px 0; padding-left: 24px"><li>${terms}</li></ol>
      </div>
    </div>
    <div style="padding-top: 8px; break-inside: avoid">
      <div style="${box}; margin-top: 0">
        <b>Payment Terms</b>
        <table style="width: 100%; margin-top: 8px">
          ${payments
            .map(
              ({ particular, margin }, index) =>
                `<tr><td>${index + 1}. ${escapeHtml(particular)}</td><td style="text-align: right">${escapeHtml(margin)}</td></tr>`,
            )
            .join('')}
        </table>
      </div>
      <div style="margin-top: 8px; padding: 12px; background: #f1f1f1; text-align: center; font-size: 18px">
        This is a computer generated Document
      </div>
    </div>
  </div>
</div>`;
}
