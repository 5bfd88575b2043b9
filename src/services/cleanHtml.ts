import { FilterXSS } from 'xss';

const written =
  'p div span br hr b strong i em u ins s del strike sub sup h1 h2 h3 h4 h5 h6 ul ol li blockquote pre table thead tbody tfoot tr th td';

const isColor = (rule: string) => /^\s*(background-)?color\s*:\s*(#[\da-f]{3,8}|[a-z]+|rgba?\([\d\s,.%]+\))\s*$/i.test(rule);

const filter = new FilterXSS({
  whiteList: { ...Object.fromEntries(written.split(' ').map((tag) => [tag, []])), a: ['href'], span: ['style'] },
  stripIgnoreTag: true,
  // Remove these tags together with their content, which isn't meant for readers.
  stripIgnoreTagBody: ['script', 'style', 'title', 'head'],
  safeAttrValue(_tag, name, value) {
    if (name === 'style') return value.split(';').filter(isColor).join(';');
    return /^https?:\/\//i.test(value) ? value.replace(/["<>]/g, encodeURIComponent) : '';
  },
});

/**
 * Removes everything from HTML except text, its structure and colours, and links to web pages. A "<" that begins no tag, as in
 * "< 100 mm", is text.
 */
export const cleanHtml = (html: string) => filter.process(html.replace(/<(?![a-z/!?])/gi, '&lt;'));
