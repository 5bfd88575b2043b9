/** What people typed, as text within a mail. */
export const escaped = (value: string) => value.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** What a mail says, on one line. */
export const textOf = (html: string) =>
  html
    .replace(/<[^<>]+>/g, ' ')
    .replace(/&#(\d{1,6});/g, (_, code) => String.fromCodePoint(Number(code)))
    .replace(/\s+/g, ' ')
    .trim();
