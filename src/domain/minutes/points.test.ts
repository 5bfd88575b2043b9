import { plainText } from '@/services/htmlBlocks';
import { pointsHtml } from './points';

test.each([
  ['1. Skirting < 100 mm 2. Grout', '1. Skirting < 100 mm 2. Grout'],
  ['Mail Ravi <ravi@site.example> today', 'Mail Ravi &lt;ravi@site.example&gt; today'],
  ['R&D', 'R&amp;D'],
  ['the <b in `<b`', 'the &lt;b in `&lt;b`'],
])('"%s" is read whole, from plain text and from HTML', (text, html) => {
  for (const template of ['Agenda', 'Notes', 'Discussion']) expect(plainText(pointsHtml({ template, points: text }))).toBe(text);
  for (const template of ['Minutes', 'Discussion']) expect(plainText(pointsHtml({ template, points: `<p>${html}</p>` }))).toBe(text);
});

test.each(['Skirting<div>and <b>grout</b></div>', 'Skirting<br>and grout', 'Skirting&nbsp;and grout'])(
  'an older discussion shows no tags of "%s"',
  (points) => expect(plainText(pointsHtml({ template: 'Discussion', points })).split(/\s+/)).toEqual(['Skirting', 'and', 'grout']),
);
