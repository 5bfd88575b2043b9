/**
 * Builds SVG markup as plain strings: the shape functions return one element apiece, times joins
 * repeated ones, and svg wraps the result in a root whose viewBox matches its pixel size.
 */
type Extra = { r?: number; o?: number; s?: string; w?: number };

/**
 * The stroke attributes depend on s: { w: 6 } without s yields just an opacity of 1, and the width
 * is dropped.
 */
const style = ({ o = 1, s, w = 2 }: Extra) => `opacity="${o}"${s ? ` stroke="${s}" stroke-width="${w}"` : ''}`;

export const box = (x: number, y: number, w: number, h: number, fill: string, more: Extra = {}) =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${more.r ?? 0}" fill="${fill}" ${style(more)}/>`;
export const disc = (x: number, y: number, r: number, fill: string, more: Extra = {}) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${style(more)}/>`;
export const path = (d: string, fill: string, more: Extra = {}) => `<path d="${d}" fill="${fill}" ${style(more)}/>`;
export const line = (d: string, stroke: string, w = 4) =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${w}" stroke-linecap="round" stroke-linejoin="round"/>`;

export const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

export const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`;
