/** The initials that stand for a person or firm without a picture. */
export function shortname(name?: string | null): string {
  if (!name) return '';
  return name
    .split(' ')
    .slice(0, 2)
    .map((piece) => piece.charAt(0).toUpperCase())
    .join('');
}

/** Each word with a capital letter first; the rest as written. */
export const capitalised = (text: string) => text.replace(/(?<!\S)\S/g, (letter) => letter.toUpperCase());
