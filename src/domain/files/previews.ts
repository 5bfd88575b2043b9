import { kindOf } from './kinds';
import { isPdf } from './pictures';

const PICTURES = ['jpg', 'png', 'jpeg', 'heic'];
const CLOSED = ['zip', 'xls', 'doc'];

type Preview = { as: 'picture' | 'pdf' | 'page' | 'text' | 'outside'; address: string };

/**
 * Returns how the app shows a stored file; "outside" if only another app can. If an online document viewer is configured, PDFs
 * open in that.
 */
export function previewOf(link: string | undefined, documentViewerPrefix = ''): Preview {
  if (!link || !/^https?:\/\//i.test(link)) return { as: 'text', address: 'Invalid File' };
  const kind = link.slice(link.lastIndexOf('.') + 1).toLowerCase();
  if (PICTURES.includes(kind)) return { as: 'picture', address: link };
  if (CLOSED.includes(kind)) return { as: 'text', address: 'This is .Zip/.xls/.doc/other File' };
  if (!isPdf(link)) return { as: kindOf(link) === 'closed' ? 'outside' : 'page', address: link };
  return documentViewerPrefix ? { as: 'page', address: `${documentViewerPrefix}${link}` } : { as: 'pdf', address: link };
}
