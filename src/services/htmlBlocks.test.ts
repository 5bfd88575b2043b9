import { blocksOf } from './htmlBlocks';

const textOf = (html: string) =>
  blocksOf(html).map(({ marker, depth, runs }) => `${'  '.repeat(depth)}${marker ?? ''}${runs.map(({ text }) => text).join('')}`);

test.each([
  ['Plain & simple', ['Plain & simple']],
  ['5 &lt; 6 &amp; 7&nbsp;mm', ['5 < 6 & 7\u00a0mm']],
  ['<p>One\n  <b> two</b></p><p> </p><p>three<br>four</p>', ['One two', 'three\nfour']],
  ['Loose<div>then a block</div>loose', ['Loose', 'then a block', 'loose']],
  ['<ol><li>First<ul><li>Inner</li></ul></li><li><p>Second</p></li></ol>', ['  1.First', '    •Inner', '  2.Second']],
  ['<table><tr><th>Size</th><td>60</td></tr><tr><td>Height</td><td>72</td></tr></table>', ['Size | 60', 'Height | 72']],
  ['<p>Joints < 3 mm, <b>not</b> <5</p>', ['Joints < 3 mm, not <5']],
  ['<p>Unclosed <b>bold', ['Unclosed bold']],
  ['Teak<script>alert(1)</script><img src=x onerror=alert(1)><style>p{}</style>', ['Teak']],
  ['', []],
])('%s', (html, lines) => expect(textOf(html)).toEqual(lines));

test('text keeps its marks, and links to web pages only', () => {
  const [{ runs }] = blocksOf(
    '<i>a<b>b</b></i><a href="https://korvane.example/?a=1&amp;b=2">c</a><a href="javascript:alert(1)">d</a>',
  );
  expect(runs).toEqual([
    { text: 'a', marks: ['italic'] },
    { text: 'b', marks: ['italic', 'bold'] },
    { text: 'c', marks: [], link: 'https://korvane.example/?a=1&b=2' },
    { text: 'd', marks: [] },
  ]);
});

test.each([
  ['color: #d50000; position: fixed; background-color:rgb(1, 2, 3)', { color: '#d50000', backgroundColor: 'rgb(1, 2, 3)' }],
  ['background-color: url(https://korvane.example/seen)', {}],
  ['COLOR: red&quot;onclick=', {}],
])('of the style "%s" only colours are left', (style, colors) => {
  const [{ runs }] = blocksOf(`<span style="${style}">a<span style="color: white"><b>b</b></span></span>`);
  expect(runs).toEqual([
    { text: 'a', marks: [], ...colors },
    { text: 'b', marks: ['bold'], ...colors, color: 'white' },
  ]);
});
