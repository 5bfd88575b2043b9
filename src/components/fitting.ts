// Returns the width of a letter as a share of its font size, rounded up. Phones can't measure a text before they draw it.
const widthOf = (letter: string) => {
  if (/[ijl.,'’:;| \u00A0]/.test(letter)) return 0.26;
  if (/[frtI()/-]/.test(letter)) return 0.38;
  if (/[mwMW@%]/.test(letter)) return 0.89;
  return /[A-Z&]/.test(letter) ? 0.68 : 0.58;
};

const SMALLEST = 9;
/** The first size to try for a text that is too long. If each column had a size of its own, a row would look uneven. */
const SMALL = 12;
const BLANK = 0.26;

const MONTH = 'Jan|Feb|Mar|Apr|May|June?|July?|Aug|Sept?|Oct|Nov|Dec';
const beforeAmount = new RegExp(`(^|\\s)(?!(?:${MONTH}) )([^\\s\\d,]{1,4}) (?=-?\\d)`, 'g');

/** Puts a non-breaking space between an amount and the currency sign before it. */
export const joinCurrencySign = (text: string) => text.replace(beforeAmount, '$1$2\u00A0');

const widthsOf = (text: string) =>
  text.replace(/[a-z]-/gi, '$& ').split(/[ \n\u200B]/).map((word) => [...word].reduce((sum, letter) => sum + widthOf(letter), 0));

/** Returns the width of the text's longest word as a multiple of its font size. */
export const longestWordWidth = (text: string) => Math.max(...widthsOf(text));

/**
 * Returns the font size at which no word breaks and the text fits into `lines`. `scale` is how much the phone enlarges
 * text: the more it does, the smaller the returned size may be.
 */
export function fittingSize(text: string, size: number, room: number, lines = Infinity, scale = 1): number {
  const width = room / scale;
  const smallest = Math.min(SMALLEST, SMALL / scale);
  const words = widthsOf(text);
  const longest = Math.max(...words) || 1;
  const sizes = [size, Math.min(size, SMALL)];
  const fits = (tried: number) => longest * tried <= width;
  const found = sizes.find((tried) => fits(tried) && linesOf(words, width / tried) <= lines);
  if (found) return found;
  // Don't shrink a long text that has only one line: it is better cut off than tiny.
  if (lines === 1 && words.length > 1) return size;
  // In enlarged text, leave a gap to the next column.
  return sizes.find(fits) ?? Math.max(smallest, Math.min(size, (scale > 1 ? 0.95 * width : width) / longest));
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
