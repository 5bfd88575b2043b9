import { isClient } from '@/services/signedInUser';
import type { Sign } from './EntryLine';

const green = '#26AD74';

const signs: [part: string, sign: Sign][] = [
  ['image', { icon: 'image', color: green }],
  ['pdf', { icon: 'file-pdf-box', color: '#D95950' }],
  ['text', { icon: 'text-box', color: '#43A6DD' }],
  ['spreadsheetml', { icon: 'file-excel', color: green }],
  ['excel', { icon: 'file-excel', color: green }],
];

const other: Sign = { icon: 'file', color: '#8A8A8A' };

const forClients: Sign = { icon: 'file-document', color: '#43A6DD' };

/** Returns the icon for a media type. Clients see one icon for pictures and another for all other files. */
export function fileSign(fileType: string): Sign {
  const sign = signs.find(([part]) => fileType.includes(part))?.[1] ?? other;
  return isClient() && sign.icon !== 'image' ? forClients : sign;
}
