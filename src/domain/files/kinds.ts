import { isPdf } from './pictures';

const PICTURES = ['jpg', 'jpeg', 'png', 'gif', 'webp', 'avif', 'bmp', 'heic'];

/** How the app shows a stored file. It can't show a "closed" one. A file without an extension counts as a picture. */
type FileKind = 'pdf' | 'picture' | 'vector' | 'closed';

const endingOf = (link: string) => /\.([^./]*)$/.exec(link)?.[1].toLowerCase();

export function kindOf(link: string): FileKind {
  const ending = endingOf(link);
  if (isPdf(link)) return 'pdf';
  if (ending === 'svg') return 'vector';
  return ending === undefined || PICTURES.includes(ending) ? 'picture' : 'closed';
}

const icons = {
  pdf: 'file-pdf-box',
  svg: 'floor-plan',
  dwg: 'floor-plan',
  dxf: 'floor-plan',
  doc: 'file-word-outline',
  docx: 'file-word-outline',
  xls: 'file-excel-outline',
  xlsx: 'file-excel-outline',
  csv: 'file-excel-outline',
  zip: 'folder-zip-outline',
} as const;

/** Returns the icon for a file whose content isn't shown. */
export const fileIconOf = (link: string) => icons[endingOf(link) as keyof typeof icons] ?? 'file-outline';
