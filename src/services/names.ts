/** The initials that stand for a person or firm without a picture. */
export function shortname(name?: string | null): string {
  if (!name) return '';
  return name
    .split(' ')
    .slice(0, 2)
    .map((piece) => piece.charAt(0).toUpperCase())
    .join('');
}

/** The first letter of every word, as written. */
export const initialsOf = (name: string) =>
  name
    .trim()
    .split(' ')
    .map((word) => word.charAt(0))
    .join('');

/** Each word with a capital letter first; the rest as written. */
export const capitalised = (text: string) => text.replace(/(?<!\S)\S/g, (letter) => letter.toUpperCase());

/** "site visit" becomes "Site visit". */
export const asSentence = (text: string) => text.slice(0, 1).toUpperCase() + text.slice(1);

/** A name that is longer than this ends in dots. */
export const shortened = (name: string, length: number) => (name.length > length ? `${name.slice(0, length)}...` : name);
