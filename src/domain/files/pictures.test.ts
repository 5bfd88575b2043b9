import { isLogPicture, nameInLink } from './pictures';

test.each([
  ['https://files/uploads/u/Wall.PNG', true, 'Wall.PNG'],
  ['https://files/uploads/u/Wall.png?size=2', false, 'Wall.png?size=2'],
  ['https://files/uploads/u/Site%20plan%20final.pdf', false, 'Site plan final.pdf'],
  ['png', false, 'png'],
])('%s: picture %s, name %s', (link, picture, name) => {
  expect([isLogPicture(link), nameInLink(link)]).toEqual([picture, name]);
});
