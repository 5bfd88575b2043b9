import type { PdfPage } from './pdf';
import { sampleFile } from './pickers.fake';

export const device = { pdfFails: false };

/** Returns a file that contains the page's HTML instead of a PDF. */
export async function makePdf({ body, name }: PdfPage) {
  if (device.pdfFails) throw new Error('No PDF could be made');
  return sampleFile(`${name}.pdf`, 'application/pdf', body);
}
