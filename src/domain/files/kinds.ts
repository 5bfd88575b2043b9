import { isPdf } from './pictures';

const PICTURES = ['jpg', 'jpeg', 'png', 'gif', 'webp', 'bmp', 'heic'];

/** How a stored file can be looked at. A name without an ending is taken for a picture. */
type FileKind = 'pdf' | 'picture' | 'vector' | 'closed';

const endingOf = (link: string) => /\.([^./]*)$/.exec(link)?.[1].toLowerCase();

export function kindOf(link: string): FileKind {
  const ending = endingOf(link);
  if (isPdf(link)) return 'pdf';
  if (ending === 'svg') return 'vector';
  return ending === undefined || PICTURES.includes(ending) ? 'picture' : 'closed';
}

const signs = {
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

/** The icon that stands for a file where its content isn't drawn. */
export const signOf = (link: string) => signs[endingOf(link) as keyof typeof signs] ?? 'file-outline';

/** The name under which a file was stored. */
export function storedName(link: string): string {
  const name = link.slice(link.lastIndexOf('/') + 1);
  try {
    return decodeURIComponent(name);
  } catch {
    return name;
  }
}
