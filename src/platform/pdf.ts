import { printToFileAsync } from 'expo-print';
import { escapeHtml } from '@/services/html';
import type { LocalFile } from './sendForm';

export type PdfPage = {
  title: string;
  /**
   * HTML whose styles stand at its elements: in a browser a style sheet would reach the whole app. What must not be
   * cut by the end of a sheet says `break-inside: avoid`.
   */
  body: string;
  /** Of the file, without its ending. */
  name: string;
};

/** A4, in 72nds of an inch. */
const SHEET = { width: 595, height: 842 };
const MARGIN = 32;

/** Makes a PDF file of sheets in A4. Rejects when that fails; a picture that can't be had shows its text. */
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
