/** Returns what a field shows after typing. A text that is too long already can only get shorter. */
export function typedWithin(before: string, next: string, longest: number): string {
  if (next.length <= longest || next.length < before.length) return next;
  return before.length >= longest ? before : next.slice(0, longest);
}
