import { path, svg } from './shapes.ts';

const text = (y: number, words: string) =>
  `<text x="116" y="${y}" font-family="Georgia, serif" font-size="62" font-weight="bold" fill="#2F5D50">${words}</text>`;

/** An alder leaf beside the firm's name; legible at a height of 35. */
export const logo = svg(
  400,
  140,
  `${path('M58 6c40 22 54 62 0 128c-54-66-40-106 0-128z', '#2F5D50')}
  ${path('M55 34h6v104h-6z', '#F4EFE6')}
  ${path('M58 70l26-18M58 94l28-20M58 70l-26-18M58 94l-28-20', 'none', { s: '#F4EFE6', w: 5 })}
  ${text(60, 'Alder')}${text(124, '&amp; Finch')}`,
);
