/**
 * The streets of the stand-in map: an endless town, computed from the coordinates, so that every tile shows the same
 * streets. Streets are numbered in both directions; every fourth is a main road, every sixteenth a highway.
 */

/** A point in metres of the Web Mercator projection, which web maps use. */
export type Point = { x: number; y: number };

/** The distance from the middle of the map to its edges. */
export const HALF_WORLD = 20_037_508.34;
const SPACING = 120;

export const toMap = (latitude: number, longitude: number): Point => ({
  x: (longitude / 180) * HALF_WORLD,
  y: -(Math.log(Math.tan(((90 + latitude) * Math.PI) / 360)) / Math.PI) * HALF_WORLD,
});

/** Returns a pseudo-random number from 0 to 1, always the same one for the same arguments. */
export function chance(a: number, b: number, salt: number): number {
  let hash = Math.imul(a, 374761393) ^ Math.imul(b, 668265263) ^ Math.imul(salt, 2246822519);
  hash = Math.imul(hash ^ (hash >>> 13), 1274126177);
  hash = Math.imul(hash ^ (hash >>> 16), 2246822519);
  return ((hash ^ (hash >>> 15)) >>> 0) / 2 ** 32;
}

/** Returns the position of a street before `bend` curves it. Smaller streets lie at uneven distances between larger ones. */
function lineOf(street: number, way: number): number {
  const step = [64, 16, 4, 1].find((size) => street % size === 0) ?? 1;
  if (step === 64) return street * SPACING;
  const low = Math.floor(street / (step * 4)) * step * 4;
  const [from, to] = [lineOf(low, way), lineOf(low + step * 4, way)];
  const share = (street - low) / (step * 4) + (chance(street, way, 1) - 0.5) * 0.12;
  return from + (to - from) * share;
}

const bend = (along: number, way: number) =>
  420 * Math.sin(along / 5200 + way) + 70 * Math.sin(along / 1100 + 2 * way) + 22 * Math.sin(along / 390 + 3 * way);

const between = (street: number, way: number) => {
  const low = Math.floor(street);
  const from = lineOf(low, way);
  return street === low ? from : from + (lineOf(low + 1, way) - from) * (street - low);
};

/** Returns the crossing of two streets. A fraction such as 2.5 means a line between two streets. */
export function crossing(across: number, down: number): Point {
  const [x0, y0] = [between(across, 0), between(down, 1)];
  let [x, y] = [x0, y0];
  for (let round = 0; round < 3; round++) [x, y] = [x0 + bend(y, 0), y0 + bend(x, 1)];
  return { x, y };
}

function streetNear(line: number, way: number): number {
  let street = Math.round(line / SPACING);
  while (lineOf(street, way) > line) street--;
  while (lineOf(street + 1, way) <= line) street++;
  const from = lineOf(street, way);
  return street + (line - from) / (lineOf(street + 1, way) - from);
}

/** Returns the streets between which a point lies, as fractions: the reverse of `crossing`. */
export const streetsAt = ({ x, y }: Point) => ({
  across: streetNear(x - bend(y, 0), 0),
  down: streetNear(y - bend(x, 1), 1),
});

const NAMES = [
  'Temple, Lake View, Station, Market, Church, Mill, Garden, Fort, School, River, Museum, Old Post, Orchard, Hill View, Mango Grove',
  'Tank Bund, Library, Potters, Weavers, Banyan, Jasmine, Stadium, College, Palm, Harbour, Windmill, Silver Oak, Cotton, Lotus, Granary',
].flatMap((names) => names.split(', '));
const KINDS = ['Road', 'Road', 'Street', 'Avenue'];

export const streetName = (street: number, way: number) =>
  `${NAMES[Math.floor(chance(street, way, 2) * NAMES.length)]} ${KINDS[Math.floor(chance(street, way, 3) * KINDS.length)]}`;

/** Returns the house number and street at a point. */
export function houseAt(point: Point): string {
  const { across, down } = streetsAt(point);
  const main = (street: number) => Math.round(street / 4) * 4;
  const way = Math.abs(across - main(across)) < Math.abs(down - main(down)) ? 0 : 1;
  const along = way === 0 ? down : across;
  const number = 1 + (((Math.floor(along * 6) % 180) + 180) % 180);
  return `${number}, ${streetName(main(way === 0 ? across : down), way)}`;
}
