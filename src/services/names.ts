/** Returns the first letters of a text. An emoji counts as one letter, though a string holds it as two characters. */
export const firstLetters = (text: string, count: number) => [...text].slice(0, count).join('');
export const firstLetter = (text: string) => firstLetters(text, 1);

/** Returns the initials that the app shows for a person or firm without a picture. */
export function shortname(name?: string | null): string {
  if (!name) return '';
  return name
    .split(' ')
    .slice(0, 2)
    .map((piece) => firstLetter(piece).toUpperCase())
    .join('');
}

/** Returns the first letter of every word, without changing its case. */
export const initialsOf = (name: string) =>
  name
    .trim()
    .split(' ')
    .map(firstLetter)
    .join('');

/** Capitalises the first letter of every word and leaves the rest unchanged. A record may lack the text. */
export const capitalised = (text = '') => text.replace(/(^|\s)\S/gu, (start) => start.toUpperCase());

/** Capitalises the first letter: "site visit" becomes "Site visit". */
export const asSentence = (text: string) => firstLetter(text).toUpperCase() + text.slice(firstLetter(text).length);

/** Cuts a text that is longer than `length` and adds dots. */
export const shortened = (text: string, length: number) =>
  [...text].length > length ? `${firstLetters(text, length)}...` : text;

/** Returns the start of a file's name and its extension: "floor...pdf". */
export const shortFileName = (name: string) => `${firstLetters(name, 5)}...${name.slice(name.lastIndexOf('.') + 1)}`;
