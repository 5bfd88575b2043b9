import { Parser } from 'htmlparser2';

/** Returns the text of a mail on one line, with the address of each link after the link's text. */
export function textOf(html: string): string {
  let text = '';
  let link = '';
  const parser = new Parser({
    onopentag(tag, { href = '' }) {
      text += ' ';
      if (tag === 'a') link = href;
    },
    ontext(words) {
      text += words;
    },
    onclosetag(tag) {
      text += tag === 'a' && !text.endsWith(link) ? `: ${link} ` : ' ';
    },
  });
  parser.end(html);
  return text.replace(/\s+/g, ' ').trim();
}
