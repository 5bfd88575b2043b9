/** What a mail says, on one line. */
export const textOf = (html: string) =>
  html
    .replace(/<[^<>]+>/g, ' ')
    .replace(/&#(\d{1,6});/g, (_, code) => String.fromCodePoint(Number(code)))
    .replace(/\s+/g, ' ')
    .trim();
