/** Returns the initials of the first and the last word. Every space separates two words, which may be empty. */
export function chatInitials(title: string) {
  const words = title.split(' ');
  const ends = words.length > 1 ? [words[0], words.at(-1)!] : words;
  return ends.map((word) => word.charAt(0).toUpperCase()).join('');
}
