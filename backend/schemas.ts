import { z } from 'zod';

// What requests are made of. Each has its longest length here, so that no request keeps all others waiting.

export const id = z.string().max(100);
/** A name, an address, a heading. */
export const shortText = z.string().max(500);
/** What people write at length. */
export const text = z.string().max(20_000);
export const html = z.string().max(200_000);
/** What people say: blanks alone are nothing. */
export const nonBlankText = text.refine((typed) => typed.trim() !== '', 'is empty');
export const link = z.string().max(2000);
export const email = z.string().max(320);
/** The app may give a date, of which JSON makes a text. */
export const moment = z.iso.datetime().max(40) as unknown as z.ZodType<string, string | Date>;

/** What the app sends and nobody here reads. */
export const ignored = z.unknown().transform(() => undefined).optional();

/** Counts before it looks at anything: a million wrong entries take seconds to name. */
export const list = <Item extends z.ZodType>(item: Item, most = 1000) =>
  z.array(z.unknown()).max(most).pipe(z.array(item).max(most)) as unknown as z.ZodArray<Item>;

/** One address without a name: commas and brackets would make several receivers of it. */
export const isEmail = (typed: string) =>
  typed.length <= 320 && !/[,;:<>()"\\]/.test(typed) && /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/.test(typed);
