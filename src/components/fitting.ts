// Widths of letters as shares of their size, rounded up. Phones can't measure a text before they draw it.
const widthOf = (letter: string) => {
  if (/[ijl.,'’:;| \u00A0]/.test(letter)) return 0.26;
  if (/[frtI()/-]/.test(letter)) return 0.38;
  if (/[mwMW@%]/.test(letter)) return 0.89;
  return /[A-Z&]/.test(letter) ? 0.68 : 0.57;
};

const SMALLEST = 9;

/** An amount and the sign before it are one word. */
export const together = (text: string) => text.replace(/(^|\s)([^\s\d]{1,4}) (?=-?\d)/g, '$1$2\u00A0');

/** How large letters may be for words to stay whole, and for a text of one line to be read to its end. */
export function fittingSize(text: string, size: number, width: number, lines?: number): number {
  const fits = (words: string[]) => {
    const widths = words.map((word) => [...word].reduce((sum, letter) => sum + widthOf(letter), 0));
    return Math.min(size, width / (Math.max(...widths) || 1));
  };
  const whole = lines === 1 ? fits([text]) : 0;
  // A long name is better cut than tiny.
  return whole >= SMALLEST ? whole : Math.max(fits(text.split(/[ \n]|(?<=-)/)), SMALLEST);
}
