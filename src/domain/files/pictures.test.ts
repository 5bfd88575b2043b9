import { isLogPicture, isPdf, nameInLink, pictureRules } from './pictures';

test.each([
  ['https://files/uploads/u/Wall.PNG', true, 'Wall.PNG'],
  ['https://files/uploads/u/Wall.png?size=2', false, 'Wall.png?size=2'],
  ['https://files/uploads/u/Site%20plan%20final.pdf', false, 'Site plan final.pdf'],
  ['png', false, 'png'],
  [undefined, false, ''],
])('%s: picture %s, name %s', (link, picture, name) => {
  expect([isLogPicture(link), nameInLink(link)]).toEqual([picture, name]);
});

test.each([
  ['https://files/uploads/u/Wall.png', false, [true, true, true]],
  ['https://files/uploads/u/Wall.PNG', false, [true, false, true]],
  ['https://files/uploads/u/Wall.webp', false, [true, false, true]],
  ['https://files/uploads/u/Plan.pdf', true, [false, false, false]],
  ['https://files/uploads/u/Plan.PDF', true, [false, false, false]],
  ['https://files/uploads/u/Plan.pdf.jpg', false, [false, true, true]],
])('%s: opens as pages %s; a picture on a task, a new and an edited subtask %j', (link, pages, pictures) => {
  expect(isPdf(link)).toBe(pages);
  expect(Object.values(pictureRules).map((isPicture) => isPicture(link))).toEqual(pictures);
});
