import { previewOf } from './previews';

const at = (name: string) => `https://files.example/uploads/${name}`;
const viewer = 'https://viewer.example/embed?url=';

test.each([
  [at('a.PNG'), '', 'picture', at('a.PNG')],
  [at('a.HEIC'), '', 'picture', at('a.HEIC')],
  [at('plan.pdf'), '', 'pdf', at('plan.pdf')],
  [at('plan.PDF'), '', 'pdf', at('plan.PDF')],
  [at('plan.pdf'), viewer, 'page', `${viewer}${at('plan.pdf')}`],
  [at('letter.docx'), viewer, 'outside', at('letter.docx')],
  [at('prices.csv'), '', 'outside', at('prices.csv')],
  [at('plan.svg'), '', 'page', at('plan.svg')],
  [at('letter.doc'), '', 'text', 'This is .Zip/.xls/.doc/other File'],
  [undefined, '', 'text', 'Invalid File'],
  ['javascript:alert(1)', '', 'text', 'Invalid File'],
])('%s with the viewer "%s" opens as a %s', (link, prefix, as, address) => {
  expect(previewOf(link, prefix)).toEqual({ as, address });
});
