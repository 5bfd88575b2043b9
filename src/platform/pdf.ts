import { printToFileAsync } from 'expo-print';
import { escapeHtml } from '@/services/html';
import type { LocalFile } from './sendForm';

export type PdfPage = {
  title: string;
  /**
   * HTML with inline styles, because in a browser a style sheet would affect the whole app. To keep an element on one page,
   * give it `break-inside: avoid`.
   */
  body: string;
  /** The file's name without its extension. */
  name: string;
};

/** The size of an A4 page, in points (1/72 inch). */
const SHEET = { width: 595, height: 842 };
const MARGIN = 32;

/** Makes a PDF file with A4 pages. Rejects if that fails. If a picture can't be loaded, its alternative text appears. */
export async function makePdf({ title, body, name }: PdfPage): Promise<LocalFile> {
  const { uri } = await printToFileAsync({
    // Android takes the margin from the page, iPhones from the option.
    html: `<!doctype html><html><head><meta charset="utf-8"><title>${escapeHtml(title)}</title>
      <style>@page { margin: ${MARGIN}pt } body { margin: 0; font-family: Roboto, Arial, sans-serif }</style>
      </head><body>${body}</body></html>`,
    ...SHEET,
    margins: { top: MARGIN, right: MARGIN, bottom: MARGIN, left: MARGIN },
  });
  return { uri, name: `${name}.pdf`, type: 'application/pdf' };
}
