// What people type for these letters and quotation marks. iPhones make the marks curly by themselves.
const TYPED: Partial<Record<string, string>> = {
  '‘': "'",
  '’': "'",
  '“': '"',
  '”': '"',
  ß: 'ss',
  æ: 'ae',
  œ: 'oe',
  ø: 'o',
  đ: 'd',
  ł: 'l',
  ı: 'i',
};
const ACCENTS_AND_TYPED = /[\u0300-\u036f‘’“”ßæœøđłı]/g;
const NOT_ASCII = /[\u0080-\uffff]/;

/** Returns a text as searches compare it: "Café" as "cafe", and curly quotation marks as straight ones. */
function searchable(text: string) {
  const small = text.toLowerCase();
  // At each key, lists search thousands of names. On phones this test takes much less time than the steps below.
  if (!NOT_ASCII.test(small)) return small;
  const plain = small.normalize('NFD').replace(ACCENTS_AND_TYPED, (sign) => TYPED[sign] ?? '');
  // Joins the vowel signs of Indian scripts again, or "கெ" would find "கொ".
  return plain.normalize('NFC');
}

/**
 * Whether a name contains the text that the user typed, apart from capitals and accents. An empty text matches everything, also
 * a missing name.
 */
export const containsText = (name: string | undefined, text: string) =>
  text === '' || (name !== undefined && searchable(name).includes(searchable(text)));

/** Like `containsText`, but ignores spaces around the text. An empty text matches everything. */
export const containsTrimmedText = (name: string | undefined, text: string) =>
  text === '' || containsText(name?.trim(), text.trim());

/** Whether two texts are equal, apart from capitals and the spaces around them. */
export const isSameText = (one: string | undefined, other: string) => one?.trim().toLowerCase() === other.trim().toLowerCase();
