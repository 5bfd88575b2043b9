import { createRequire } from 'node:module';
import type Pdf from 'pdfkit';
import type { CompanySettingDetails } from '../../src/domain/company/types.ts';
import { type Amount, decimal, times, withCommas } from '../../src/domain/money/decimal.ts';
import { isReadByClient } from '../../src/domain/quotations/status.ts';
import { calculateDiscount, calculateTotal2, categorySum } from '../../src/domain/quotations/totals.ts';
import { charges, type QuotationItem } from '../../src/domain/quotations/types.ts';
import { textOf } from '../mail/html.ts';
import type { Project } from '../projects/records.ts';
import type { StoredQuotation } from './quotations.ts';

const load = createRequire(import.meta.url);

type Money = Parameters<typeof withCommas>[0];

const font = (name: string) => load.resolve(`@expo-google-fonts/${name}.ttf`);

const INK = '#222222';
const GREY = '#666666';
const RULE = '#D5D5D5';
const BAND = '#F2F2F2';

const MARGIN = 40;
const WIDTH = 595.28 - 2 * MARGIN;
const GAP = 8;
const FOOT = 30;

const columns = [
  { title: 'No.', width: 30, align: 'left' },
  { title: 'Item', width: 0, align: 'left' },
  { title: 'Unit', width: 42, align: 'left' },
  { title: 'Quantity', width: 62, align: 'right' },
  { title: 'Rate', width: 76, align: 'right' },
  { title: 'Amount', width: 88, align: 'right' },
] as const;
const wide = WIDTH - columns.reduce((total, { width }) => total + width, 0);
const widthOf = ({ width }: { width: number }) => width || wide;

const day = (moment: string) => new Intl.DateTimeFormat('en-GB', { dateStyle: 'long' }).format(new Date(moment));

/**
 * Returns the date of a quotation. While the client has it, that is when it was last shared: each item that they approve changes
 * the record, but not the offer.
 */
export const dateOf = (quotation: StoredQuotation) => (isReadByClient(quotation) && quotation.sharedAt) || quotation.updatedAt;

/** Returns how many letters the current font lacks: pdfkit would draw boxes for them. `_font` is missing in pdfkit's types. */
function countMissingGlyphs(pdf: PDFKit.PDFDocument, text: string): number {
  const { font } = (pdf as unknown as { _font: { font: { hasGlyphForCodePoint: (code: number) => boolean } } })._font;
  return [...text].filter((letter) => !font.hasGlyphForCodePoint(letter.codePointAt(0)!)).length;
}

/** Returns the PDF of a quotation for its client. */
export function quotationPdf(
  quotation: StoredQuotation,
  company: CompanySettingDetails,
  project: Project,
  clientName = '',
): PDFKit.PDFDocument {
  // Load pdfkit only here: it is large, and the services seldom need it.
  const PDFDocument = load('pdfkit') as typeof Pdf;
  const { quotationName, BOQName, versionName, categories = [] } = quotation;
  const title = [quotationName, BOQName].filter(Boolean).join(' / ');
  const pdf = new PDFDocument({
    size: 'A4',
    margins: { top: MARGIN, left: MARGIN, right: MARGIN, bottom: MARGIN + FOOT },
    bufferPages: true,
    info: { Title: title, Author: company.companyName },
  });
  pdf
    .registerFont('regular', font('roboto/400Regular/Roboto_400Regular'))
    .registerFont('bold', font('roboto/700Bold/Roboto_700Bold'))
    .registerFont('regular hindi', font('noto-sans-devanagari/400Regular/NotoSansDevanagari_400Regular'))
    .registerFont('bold hindi', font('noto-sans-devanagari/700Bold/NotoSansDevanagari_700Bold'));
  // The quotation has no amounts if the user may not see them.
  const isPriced = quotation.netTotal !== undefined;
  const hasSign = countMissingGlyphs(pdf.font('regular'), company.currencySymbol) === 0;
  const money = (amount: Money) =>
    isPriced ? `${hasSign ? company.currencySymbol : ''} ${withCommas(amount, 2)}`.trim() : '-';
  let weight: 'regular' | 'bold';
  const write = (size: number, font: typeof weight = 'regular', colour = INK) => {
    weight = font;
    return pdf.font(font).fontSize(size).fillColor(colour);
  };
  /** Returns a text that people have typed, and selects the font that has more of its letters. */
  const withFontFor = (text: string) => {
    const missing = countMissingGlyphs(pdf.font(weight), text);
    if (missing > 0 && countMissingGlyphs(pdf.font(`${weight} hindi`), text) >= missing) pdf.font(weight);
    return text;
  };
  const end = () => pdf.page.height - pdf.page.margins.bottom;

  function rule() {
    pdf.moveTo(MARGIN, pdf.y).lineTo(MARGIN + WIDTH, pdf.y).lineWidth(0.5).strokeColor(RULE).stroke();
  }

  function head() {
    const top = pdf.y;
    pdf.rect(MARGIN, top, WIDTH, 20).fill(BAND);
    write(8.5, 'bold');
    let x = MARGIN;
    for (const column of columns) {
      pdf.text(column.title, x + 4, top + 5, { width: widthOf(column) - GAP, align: column.align, lineBreak: false });
      x += widthOf(column);
    }
    pdf.x = MARGIN;
    pdf.y = top + 26;
  }

  /** Begins a new page if the current one has less room than `height`. */
  function ensureRoom(height: number) {
    if (pdf.y + height <= end()) return;
    pdf.addPage();
    head();
  }

  function row([number, name, ...rest]: string[], text: string) {
    const nameWidth = wide - GAP;
    const nameHeight = write(9).heightOfString(withFontFor(name), { width: nameWidth });
    const textHeight = text ? write(8).heightOfString(withFontFor(text), { width: nameWidth }) : 0;
    // If a text is longer than a page, pdfkit continues it on the next one.
    ensureRoom(Math.min(nameHeight + textHeight + 8, end() - MARGIN - 26));
    const top = pdf.y;
    let x = MARGIN + columns[0].width + wide;
    write(9).text(number, MARGIN + 4, top, { width: columns[0].width - 4, lineBreak: false });
    for (const [index, value] of rest.entries()) {
      const column = columns[index + 2];
      pdf.text(withFontFor(value), x + 4, top, { width: widthOf(column) - GAP, align: column.align });
      x += widthOf(column);
    }
    pdf.text(withFontFor(name), MARGIN + columns[0].width + 4, top, { width: nameWidth });
    if (text) write(8, 'regular', GREY).text(withFontFor(text), { width: nameWidth });
    pdf.x = MARGIN;
    pdf.y += 4;
    rule();
    pdf.y += 4;
  }

  const amounts = (unit: string | undefined, quantity: Amount, rate: Amount) => [
    unit ?? '',
    withCommas(quantity),
    ...(isPriced ? [withCommas(rate, 2), withCommas(times(quantity, rate), 2)] : ['-', '-']),
  ];

  function item({ itemName = '', itemdesc = '', unit, quantity, price, relatedTo = [] }: QuotationItem, number: string) {
    row([number, itemName, ...amounts(unit, quantity, price)], textOf(itemdesc));
    for (const one of relatedTo) {
      row(['', `+ ${one.itemName ?? ''}`, ...amounts(one.unit, one.relatedToQuantity, one.rate)], textOf(one.itemdesc ?? ''));
    }
  }

  function sumLine(label: string, amount: string, isBold = false) {
    const top = pdf.y;
    write(isBold ? 10.5 : 9, isBold ? 'bold' : 'regular');
    pdf.text(label, MARGIN + WIDTH / 2, top, { width: WIDTH / 4 + 20 });
    pdf.text(amount, MARGIN + (WIDTH * 3) / 4, top, { width: WIDTH / 4 - 4, align: 'right' });
    pdf.x = MARGIN;
    pdf.y += 4;
  }

  const { address, city, pincode, gstNo, email } = company;
  write(15, 'bold').text(withFontFor(company.companyName));
  write(8.5, 'regular', GREY).text(withFontFor([address, city, pincode].filter(Boolean).join(', ')));
  pdf.text([email, gstNo && `GST ${gstNo}`].filter(Boolean).join('  ·  '));
  pdf.y += 8;
  rule();
  pdf.y += 14;
  write(18, 'bold').text('Quotation');
  write(11).text(withFontFor(title));
  pdf.y += 6;
  write(9, 'regular', GREY);
  pdf.text([`Version ${versionName}`, day(dateOf(quotation))].join('  ·  '));
  pdf.text(withFontFor([project.name, clientName, project.location, project.city].filter(Boolean).join(', ')));
  if (!hasSign) pdf.text(`Amounts in ${company.currency.trim()}`);
  pdf.y += 14;

  head();
  for (const [at, category] of categories.entries()) {
    ensureRoom(60);
    pdf.y += 4;
    const top = pdf.y;
    write(10.5, 'bold').text(withFontFor(`${at + 1}. ${category.categoryName}`), MARGIN + 4, top, { width: WIDTH - 130 });
    const below = pdf.y;
    write(10.5, 'bold').text(money(categorySum(category)), MARGIN + WIDTH - 124, top, { width: 120, align: 'right' });
    pdf.x = MARGIN;
    pdf.y = below + 6;
    let number = 0;
    for (const { name, item: items = [] } of category.catergoryData ?? []) {
      ensureRoom(40);
      write(9, 'bold', GREY).text(withFontFor(name), MARGIN + 4, pdf.y, { width: WIDTH - GAP });
      pdf.x = MARGIN;
      pdf.y += 4;
      for (const one of items) item(one, `${at + 1}.${++number}`);
    }
  }

  const discount = calculateDiscount(quotation);
  const extra = charges.flatMap(([name, label]) => {
    const amount = quotation[name]?.amount;
    return decimal(amount).eq(0) ? [] : [[label, money(amount)]];
  });
  const lines = [
    ['Total', money(calculateTotal2(categories))],
    ...(discount.gt(0) ? [['Discount', `− ${money(discount)}`]] : []),
    ...extra,
    ['Net total', money(quotation.netTotal)],
    ['GST/VAT', money(quotation.gstAmount)],
  ];
  const height = lines.length * 17 + 40;
  if (pdf.y + height > end()) pdf.addPage();
  pdf.y += 10;
  for (const [label, amount] of lines) sumLine(label, amount);
  pdf.y += 2;
  sumLine('Total BOQ Value', money(quotation.total), true);

  const { start, count } = pdf.bufferedPageRange();
  for (let page = start; page < start + count; page++) {
    pdf.switchToPage(page);
    // The footer lies below the margin, where pdfkit would otherwise begin a new page for it.
    pdf.page.margins.bottom = 0;
    const y = pdf.page.height - MARGIN;
    write(8, 'regular', GREY).text(withFontFor(title), MARGIN, y, { width: WIDTH - 60, lineBreak: false, ellipsis: true, height: 10 });
    pdf.text(`${page + 1} / ${count}`, MARGIN + WIDTH - 60, y, { width: 60, align: 'right', lineBreak: false });
  }
  pdf.end();
  return pdf;
}
