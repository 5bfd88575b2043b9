import { path, svg } from './shapes.ts';

/** An alder leaf beside the firm's name. */
export const logo = svg(
  400,
  140,
  `${path('M62 18c34 18 46 50 0 104c-46-54-34-86 0-104z', '#2F5D50')}
  ${path('M60 40h4v94h-4z', '#F4EFE6')}
  ${path('M62 70l22-16M62 88l24-18M62 70l-22-16M62 88l-24-18', 'none', { s: '#F4EFE6', w: 3 })}
  <text x="122" y="72" font-family="Georgia, serif" font-size="42" fill="#2B2B2B">Alder &amp; Finch</text>
  <text x="124" y="104" font-family="Helvetica, Arial, sans-serif" font-size="20" letter-spacing="7" fill="#2F5D50">INTERIORS</text>`,
);
