import { escapeHtml } from '../html';

/** What stands for "@name" in a text. */
export type Values = Record<string, string | number | undefined>;

/** Fills every "@word" that has a value; others stay as they are. */
export const replaceSubstringsWithValues = (text: string | undefined, values: Values) =>
  // A function, since "$&" and the like in a value would mean something in a plain replacement.
  text?.replace(/@(\w+)/g, (placeholder, word: string) =>
    Object.hasOwn(values, word) ? String(values[word] ?? '') : placeholder,
  );

/** The same, and then every name that is more than a word ("Project Name"), wherever it stands. */
export function fill(text: string | undefined, values: Values = {}) {
  const longNames = Object.keys(values).filter((name) => /\W/.test(name));
  return longNames.reduce(
    (filled, name) => filled?.replaceAll(`@${name}`, () => String(values[name] ?? '')),
    replaceSubstringsWithValues(text, values),
  );
}

/** For HTML: what people typed stays text. */
export const fillHtml = (html: string | undefined, values: Values = {}) =>
  fill(html, Object.fromEntries(Object.entries(values).map(([name, value]) => [name, escapeHtml(String(value ?? ''))])));
