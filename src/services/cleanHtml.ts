import { FilterXSS } from 'xss';

const written =
  'p div span br hr b strong i em u ins s del strike sub sup h1 h2 h3 h4 h5 h6 ul ol li blockquote pre table thead tbody tfoot tr th td';

const filter = new FilterXSS({
  whiteList: { ...Object.fromEntries(written.split(' ').map((tag) => [tag, []])), a: ['href'] },
  stripIgnoreTag: true,
  // What stands in these is not written for people.
  stripIgnoreTagBody: ['script', 'style', 'title', 'head'],
  safeAttrValue: (_tag, _name, value) => (/^https?:\/\//i.test(value) ? value.replace(/["<>]/g, encodeURIComponent) : ''),
});

/** HTML of a record, with nothing left in it but text, its structure and links to web pages. */
export const cleanHtml = (html: string) => filter.process(html);
