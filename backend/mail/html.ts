import { Parser } from 'htmlparser2';

/** Returns the text of a mail on one line. The address of a link stands behind its words. */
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
