// Widths of letters as shares of their size, rounded up. Phones can't measure a text before they draw it.
const widthOf = (letter: string) => {
  if (/[ijl.,'’:;| \u00A0]/.test(letter)) return 0.26;
  if (/[frtI()/-]/.test(letter)) return 0.38;
  if (/[mwMW@%]/.test(letter)) return 0.89;
  return /[A-Z&]/.test(letter) ? 0.68 : 0.57;
};

const SMALLEST = 9;
/** What a text that is too long is tried in: rows of columns that each had a size of their own would look uneven. */
const SMALL = 12;
const BLANK = 0.26;

/** An amount and the sign before it are one word. */
export const joinCurrencySign = (text: string) => text.replace(/(^|\s)([^\s\d,]{1,4}) (?=-?\d)/g, '$1$2\u00A0');

/**
 * How large letters may be for words to stay whole, and for a text that may take only some lines to be read to its end.
 * `scale` is how much larger the phone draws them: then they may become as small as small ones usually are.
 */
export function fittingSize(text: string, size: number, room: number, lines = Infinity, scale = 1): number {
  const width = room / scale;
  const smallest = Math.min(SMALLEST, SMALL / scale);
  const words = text.split(/[ \n]|(?<=[a-z]-)/i).map((word) => [...word].reduce((sum, letter) => sum + widthOf(letter), 0));
  const longest = Math.max(...words) || 1;
  const sizes = [size, Math.min(size, SMALL)];
  const fits = (tried: number) => longest * tried <= width;
  const found = sizes.find((tried) => fits(tried) && linesOf(words, width / tried) <= lines);
  if (found) return found;
  // A long text is better cut than tiny. In a single line no word breaks.
  if (lines === 1 && words.length > 1) return size;
  return sizes.find(fits) ?? Math.max(smallest, Math.min(size, width / longest));
}

function linesOf(words: number[], width: number) {
  let lines = 1;
  let end = 0;
  for (const word of words) {
    const next = end === 0 ? word : end + BLANK + word;
    const breaks = end > 0 && next > width;
    if (breaks) lines += 1;
    end = breaks ? word : next;
  }
  return lines;
}
