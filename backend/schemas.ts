import { z } from 'zod';

// The parts of request schemas. Each has a maximum length, so that no large request blocks all others.

export const id = z.string().max(100);
/** For names, addresses and headings. */
export const shortText = z.string().max(500);
/** For descriptions and messages. */
export const text = z.string().max(20_000);
export const html = z.string().max(200_000);
/** For texts that may not be empty or only spaces. */
export const nonBlankText = text.refine((typed) => typed.trim() !== '', 'is empty');
export const link = z.string().max(2000);
/** Phones add a blank after an e-mail address that they have suggested. */
export const email = z.string().trim().max(320);
/** A time in ISO format. The type also accepts a `Date`, because JSON turns that into such a text. */
export const moment = z.iso.datetime().max(40) as unknown as z.ZodType<string, string | Date>;

/** A field that the app sends and the services ignore. */
export const ignored = z.unknown().transform(() => undefined).optional();

/** A list. Its length is checked before its entries: it takes seconds to report a million wrong ones. */
export const list = <Item extends z.ZodType>(item: Item, most = 1000) =>
  z.array(z.unknown()).max(most).pipe(z.array(item).max(most)) as unknown as z.ZodArray<Item>;

/** Returns whether this is one e-mail address without a name. Commas and brackets would make several receivers of it. */
export const isEmail = (typed: string) =>
  typed.length <= 320 && !/[,;:<>()"\\]/.test(typed) && /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/.test(typed);
