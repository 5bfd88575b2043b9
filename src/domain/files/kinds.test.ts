import { fileIconOf, kindOf } from './kinds';
import { nameInLink } from './pictures';

test.each([
  ['Floor%20plan.pdf', 'pdf', 'file-pdf-box', 'Floor plan.pdf'],
  ['PLAN.PDF', 'pdf', 'file-pdf-box', 'PLAN.PDF'],
  ['K%C3%BCche.JPG', 'picture', 'file-outline', 'Küche.JPG'],
  ['photo', 'picture', 'file-outline', 'photo'],
  ['Oak%20kitchen.avif', 'picture', 'file-outline', 'Oak kitchen.avif'],
  ['Section.svg', 'vector', 'floor-plan', 'Section.svg'],
  ['Section.dwg', 'closed', 'floor-plan', 'Section.dwg'],
  ['Letter.docx', 'closed', 'file-word-outline', 'Letter.docx'],
  ['100%.txt', 'closed', 'file-outline', '100%.txt'],
])('%s is looked at as a %s', (name, kind, sign, stored) => {
  const link = `https://files.example/uploads/a.b/${name}`;
  expect([kindOf(link), fileIconOf(link), nameInLink(link)]).toEqual([kind, sign, stored]);
});
