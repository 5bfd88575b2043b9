import { clientProjects, currentFirst } from './clientProjects';

const [flat, house, shop] = ['flat', 'house', 'shop'].map((_id) => ({ _id, name: _id }));

test.each([
  ['nothing is open yet', [], [house, flat], [house, flat]],
  ['the services list another project first', [flat, house], [shop, house, flat], [flat, shop, house]],
  ['the client has left the current project', [flat, house], [house, shop], [house, shop]],
  ['none is left', [flat], [], []],
])('the current project, when %s', (_, before, listed, after) => {
  clientProjects.set(before);
  expect(currentFirst(listed)).toEqual(after);
});
