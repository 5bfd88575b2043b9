import { Parser } from 'htmlparser2';
import { cleanHtml } from '@/services/cleanHtml';

export type Mark = 'bold' | 'italic' | 'underline' | 'strike';
type Colors = { color?: string; backgroundColor?: string };
export type Run = Colors & { text: string; marks: Mark[]; link?: string };
export type Block = {
  kind: 'text' | 'heading' | 'rule';
  runs: Run[];
  /** The dot or number before a list item. */
  marker?: string;
  /** The number of lists in which the block is nested. */
  depth: number;
};

const markOf: Record<string, Mark | undefined> = {
  b: 'bold',
  strong: 'bold',
  th: 'bold',
  i: 'italic',
  em: 'italic',
  u: 'underline',
  ins: 'underline',
  s: 'strike',
  del: 'strike',
  strike: 'strike',
};
const inline = new Set([...Object.keys(markOf), 'span', 'a', 'sub', 'sup', 'td', 'br']);
/** Reads the colours from a `style` attribute. Cleaning has removed all its other rules. */
function colorsIn(style = ''): Colors {
  const rules = new Map(style.split(';').map((rule) => rule.split(':').map((part) => part.trim()) as [string, string]));
  return { color: rules.get('color'), backgroundColor: rules.get('background-color') };
}

const isHeading = (tag: string) => /^h\d$/.test(tag);

/** Cleans HTML and converts it into paragraphs of styled text. */
export function blocksOf(html: string): Block[] {
  const blocks: Block[] = [];
  const open: (Colors & { tag: string; link?: string; items: number })[] = [];
  let runs: Run[] = [];
  let marker: string | undefined;

  const end = () => {
    // Remove spaces at the start and the end of a line, as browsers do.
    if (runs[0]) runs[0].text = runs[0].text.replace(/^[ \n]+/, '');
    const last = runs.at(-1);
    if (last) last.text = last.text.replace(/[ \n]+$/, '');
    const depth = open.filter(({ tag }) => tag === 'ul' || tag === 'ol').length;
    if (runs.some(({ text }) => text.trim() !== '')) {
      blocks.push({ kind: open.some(({ tag }) => isHeading(tag)) ? 'heading' : 'text', runs, marker, depth });
      marker = undefined;
    }
    runs = [];
  };
  const add = (text: string) => {
    const marks = open.flatMap(({ tag }) => markOf[tag] ?? []);
    const nearest = <Name extends 'link' | keyof Colors>(name: Name) => open.findLast((within) => within[name])?.[name];
    runs.push({
      text,
      marks: [...new Set(marks)],
      link: nearest('link'),
      color: nearest('color'),
      backgroundColor: nearest('backgroundColor'),
    });
  };
  const endsInBlank = () => /(^|[ \n])$/.test(runs.at(-1)?.text ?? '');

  const parser = new Parser({
    onopentag(tag, { href, style }) {
      if (!inline.has(tag)) end();
      if (tag === 'br') add('\n');
      if (tag === 'hr') blocks.push({ kind: 'rule', runs: [], depth: 0 });
      const list = open.at(-1);
      if (tag === 'li') marker = list?.tag === 'ol' ? `${++list.items}.` : '•';
      if ((tag === 'td' || tag === 'th') && runs.length > 0) add(' | ');
      open.push({ tag, link: href || undefined, items: 0, ...colorsIn(style) });
    },
    ontext(text) {
      const words = text.replace(/[ \t\r\n]+/g, ' ');
      add(endsInBlank() ? words.replace(/^ /, '') : words);
    },
    onclosetag(tag) {
      if (!inline.has(tag)) end();
      open.pop();
    },
  });
  parser.end(cleanHtml(html));
  end();
  return blocks;
}

/** Returns the text of some HTML on one line. */
export const plainText = (html: string) =>
  blocksOf(html)
    .map(({ runs }) => runs.map(({ text }) => text).join(''))
    .join(' ');
