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

/** A text that is longer than this ends in dots. */
export const shortened = (text: string, length: number) => (text.length > length ? `${text.slice(0, length)}...` : text);

/** The start of a file's name, and its kind: "floor...pdf". */
export const shortFileName = (name: string) => `${name.slice(0, 5)}...${name.slice(name.lastIndexOf('.') + 1)}`;
