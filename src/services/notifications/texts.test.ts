import { fillHtmlPlaceholders, fillPlaceholders } from './texts';

test.each([
  ['@Sender added @taskName', { Sender: 'Asha', taskName: 'Tiles' }, 'Asha added Tiles'],
  ['@sender, @SenderName, @Sender_1', { Sender: 'Asha' }, '@sender, @SenderName, @Sender_1'],
  ['@time: @rate', { time: '$& $1 $$', rate: 0 }, '$& $1 $$: 0'],
  ['write to a@firm.example or @constructor', { example: 'x' }, 'write to a@firm.example or @constructor'],
  ['@Project Name, @channel-name', { 'Project Name': '$&', Project: undefined }, ' Name, @channel-name'],
  ["@person'sName in @channel-name", { "person'sName": 'Asha', 'channel-name': '$&' }, 'Asha in $&'],
  [undefined, { Sender: 'Asha' }, undefined],
])('%s', (text, values, filled) => expect(fillPlaceholders(text, values)).toBe(filled));

test('what people typed stays text within a mail', () => {
  const values = { name: '<b onclick="x">A & B\'s</b>', 'Project Name': '<i>' };
  expect(fillHtmlPlaceholders('<p>@name</p>@Project Name', values)).toBe(
    '<p>&#60;b onclick=&#34;x&#34;&#62;A &#38; B&#39;s&#60;/b&#62;</p>&#60;i&#62;',
  );
});
