import type { PdfPage } from './pdf';
import { sampleFile } from './pickers.fake';

export const device = { pdfFails: false };

/** The file holds the page as it was given. */
export async function makePdf({ body, name }: PdfPage) {
  if (device.pdfFails) throw new Error('No PDF could be made');
  return sampleFile(`${name}.pdf`, 'application/pdf', body);
}
