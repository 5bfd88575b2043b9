import { Parser } from 'htmlparser2';

/** What a mail says, on one line. Behind the words of a link stands where it leads. */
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
