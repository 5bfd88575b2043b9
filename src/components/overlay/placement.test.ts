import { placeList } from './placement';

const page = { width: 360, height: 640 };
const at = (x: number, y: number, width = 100) => ({ x, y, width, height: 48 });

test.each([
  ['under its button, as wide', at(16, 100, 328), { height: 200 }, { top: 152, maxHeight: 480, left: 16, width: 328 }],
  ['over it at the foot of the page', at(16, 560), { height: 200 }, { bottom: 84, maxHeight: 548, left: 16, width: 100 }],
  ['under it, scrolling, when neither side is enough', at(16, 200), { height: 900 }, { top: 252, maxHeight: 380 }],
  ['over its button at an edge, rather than hide rows', at(300, 250, 48), { height: 390, edge: 'right' as const }, { bottom: 8, maxHeight: 624 }],
  ['inside the page at its right end', at(250, 100), { height: 50, width: 200 }, { left: 152, width: 200 }],
  ['at an edge of the page', at(20, 100), { height: 50, edge: 'right' as const }, { right: 8, width: undefined }],
  ['beside a button on the left', at(16, 100), { height: 50, beside: true }, { left: 124, top: 100 }],
  ['beside a button on the right', at(250, 100), { height: 50, beside: true }, { right: 118, top: 100 }],
])('a list opens %s', (_, button, wish, place) => {
  expect(placeList(button, page, wish)).toMatchObject(place);
});
