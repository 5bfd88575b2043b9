import { fonts } from '@/theme';
import { fetchFile } from './fetchFile';
import { loadNewBuild } from './newBuild';
import type { PdfPage } from './pdf';
import type { LocalFile } from './sendForm';

const MARGIN = 11;
const SHARPNESS = 2;
// Phones refuse larger canvases, and the library draws all pages on a single one.
const MOST_PIXELS = 16_000_000;
// A PDF waits no longer for its pictures, or it would never be made on a dead connection.
const PICTURES_TIMEOUT = 60_000;

/**
 * Replaces a picture's link by a copy of its file. The library leaves out links that it may not read (see `fetchFile`). Firefox
 * gives it the earlier link until the copy is loaded.
 */
async function embed(picture: HTMLImageElement) {
  const answer = await fetchFile(picture.src, { signal: AbortSignal.timeout(PICTURES_TIMEOUT) });
  const copy = URL.createObjectURL(await answer.blob());
  await new Promise((resolve) => {
    picture.onload = picture.onerror = resolve;
    picture.src = copy;
  });
}

/** Draws the PDF file with a library: browsers can print a page, but not give it to the app as a file. */
export async function makePdf({ title, body, name }: PdfPage): Promise<LocalFile> {
  // The library is large: load it only when the user makes a PDF. After an update of the app it may be gone.
  const { default: html2pdf } = await import('html2pdf.js').catch(async (error: unknown) => {
    await loadNewBuild();
    throw error;
  });
  const making = html2pdf()
    .set({ margin: MARGIN, jsPDF: { unit: 'mm', format: 'a4' }, image: { type: 'jpeg', quality: 0.8 } })
    .from(`<div style="font-family: ${fonts.regular}, sans-serif; color: #000">${body}</div>`)
    .toContainer();
  // The library lays an invisible element over the app. Let presses pass through it.
  await making.get('overlay', (overlay: HTMLElement) => void (overlay.style.pointerEvents = 'none'));
  const container: HTMLElement = await making.get('container');
  const pictures = [...container.querySelectorAll('img')];
  await Promise.allSettled(pictures.map(embed));
  const { offsetWidth, offsetHeight } = container;
  const scale = Math.min(SHARPNESS, Math.sqrt(MOST_PIXELS / (offsetWidth * offsetHeight)));
  const pdf = await making
    .set({ html2canvas: { scale, logging: false } })
    .toPdf()
    .get('pdf');
  pictures.forEach(({ src }) => URL.revokeObjectURL(src));
  pdf.setProperties({ title });
  return { uri: pdf.output('datauristring'), name: `${name}.pdf`, type: 'application/pdf' };
}
