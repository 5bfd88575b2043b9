import { escapeHtml } from '../html';

/** The values for the placeholders of a text: `{ name: 'Asha' }` replaces "@name". */
export type Values = Record<string, string | number | undefined>;

/** Replaces every "@word" that has a value. Others stay as they are. */
export const replaceSubstringsWithValues = (text: string | undefined, values: Values) =>
  // Use a function, because "$&" and the like have a special meaning in a plain replacement text.
  text?.replace(/@(\w+)/g, (placeholder, word: string) =>
    Object.hasOwn(values, word) ? String(values[word] ?? '') : placeholder,
  );

/** Like `replaceSubstringsWithValues`, but also replaces names of several words, such as "@Project Name". */
export function fillPlaceholders(text: string | undefined, values: Values = {}) {
  const longNames = Object.keys(values).filter((name) => /\W/.test(name));
  return longNames.reduce(
    (filled, name) => filled?.replaceAll(`@${name}`, () => String(values[name] ?? '')),
    replaceSubstringsWithValues(text, values),
  );
}

/** Like `fillPlaceholders`, for HTML: escapes the values, because users have typed them. */
export const fillHtmlPlaceholders = (html: string | undefined, values: Values = {}) =>
  fillPlaceholders(html, Object.fromEntries(Object.entries(values).map(([name, value]) => [name, escapeHtml(String(value ?? ''))])));
