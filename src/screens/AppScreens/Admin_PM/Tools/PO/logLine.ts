import type { NameMap, PoLogEntry } from '@/domain/orders/types';

/** Behind the first "~" of a line on feedback stands what was said. */
export function logLine({ logText = '', assignedTo = '' }: PoLogEntry, number: string, names: NameMap): string {
  const text = /[Ff]eedback/.test(logText) ? logText.split('~')[0] : logText;
  return `${number}  ${text} ${names[assignedTo] ?? ''}`;
}
