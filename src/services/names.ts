/** Returns the initials that the app shows for a person or firm without a picture. */
export function shortname(name?: string | null): string {
  if (!name) return '';
  return name
    .split(' ')
    .slice(0, 2)
    .map((piece) => piece.charAt(0).toUpperCase())
    .join('');
}

/** Returns the first letter of every word, without changing its case. */
export const initialsOf = (name: string) =>
  name
    .trim()
    .split(' ')
    .map((word) => word.charAt(0))
    .join('');

/** Capitalises the first letter of every word and leaves the rest unchanged. */
export const capitalised = (text: string) => text.replace(/(?<!\S)\S/g, (letter) => letter.toUpperCase());

/** Capitalises the first letter: "site visit" becomes "Site visit". */
export const asSentence = (text: string) => text.slice(0, 1).toUpperCase() + text.slice(1);

/** Cuts a text that is longer than `length` and adds dots. */
export const shortened = (text: string, length: number) => (text.length > length ? `${text.slice(0, length)}...` : text);

/** Returns the start of a file's name and its extension: "floor...pdf". */
export const shortFileName = (name: string) => `${name.slice(0, 5)}...${name.slice(name.lastIndexOf('.') + 1)}`;
