import { chance, crossing, HALF_WORLD, type Point, streetName, streetsAt } from './streets.ts';

const SIZE = 256;

const LAND = '#f4f2ed';
const PARK = '#cfe7c6';
const WATER = '#a9d3e3';
const HOUSE = '#e6e1d8';

/** The widths and colours of the three kinds of roads, from the smallest to the largest. */
const ROADS = [
  { width: 0.42, edge: '#e2ddd3', middle: '#ffffff' },
  { width: 0.62, edge: '#d9d3c7', middle: '#ffffff' },
  { width: 0.8, edge: '#e9bf62', middle: '#fbe09a' },
];

/** Returns one map tile of 256 by 256 pixels, as SVG. */
export function drawTile(zoom: number, column: number, row: number): string {
  const metres = (2 * HALF_WORLD) / 2 ** zoom / SIZE;
  const corner = { x: column * SIZE * metres - HALF_WORLD, y: row * SIZE * metres - HALF_WORLD };
  const at = (across: number, down: number): Point => {
    const { x, y } = crossing(across, down);
    return { x: (x - corner.x) / metres, y: (y - corner.y) / metres };
  };

  // Skip smaller streets until at least 30 pixels lie between two of them.
  let step = 1;
  while ((step * 120) / metres < 30) step *= 4;
  const corners = [0, SIZE].flatMap((x) =>
    [0, SIZE].map((y) => streetsAt({ x: corner.x + x * metres, y: corner.y + y * metres })),
  );
  const range = (way: 'across' | 'down') => {
    const found = corners.map((streets) => streets[way]);
    const block = step * 4;
    return [Math.floor(Math.min(...found) / block - 0.3) * block, Math.ceil(Math.max(...found) / block + 0.3) * block];
  };
  const [left, right] = range('across');
  const [top, bottom] = range('down');

  const parks: string[] = [];
  const lakes: string[] = [];
  const houses: string[] = [];
  const roads: string[][] = [[], [], []];
  const names: string[] = [];
  const line = (from: [number, number], to: [number, number], points: number) =>
    Array.from({ length: points + 1 }, (_, index) =>
      at(from[0] + ((to[0] - from[0]) * index) / points, from[1] + ((to[1] - from[1]) * index) / points),
    );
  const path = (points: Point[]) => `M${points.map(({ x, y }) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}`;
  const area = (across: number, down: number, width: number, height: number, points: number) =>
    `${path([
      ...line([across, down], [across + width, down], points),
      ...line([across + width, down], [across + width, down + height], points),
      ...line([across + width, down + height], [across, down + height], points),
      ...line([across, down + height], [across, down], points),
    ])}Z`;

  for (let across = left; across < right; across += step * 4) {
    for (let down = top; down < bottom; down += step * 4) {
      const kind = chance(across, down, 4);
      if (kind < 0.1) {
        const isLake = kind < 0.03;
        const rim = step * (isLake ? 0.7 : 0.25);
        const inside = area(across + rim, down + rim, step * 4 - 2 * rim, step * 4 - 2 * rim, 4);
        (isLake ? lakes : parks).push(inside);
        continue;
      }
      for (let inner = 1; inner < 4; inner++) {
        // Leave out some of the small streets.
        const [a, b] = [across + inner * step, down + inner * step];
        if (chance(a, down, 5) > 0.15) roads[0].push(path(line([a, down], [a, down + step * 4], 6)));
        if (chance(across, b, 6) > 0.15) roads[0].push(path(line([across, b], [across + step * 4, b], 6)));
      }
      if (zoom < 16) continue;
      for (let house = 0; house < 64; house++) {
        const [a, b] = [across + (house % 8) / 2, down + Math.floor(house / 8) / 2];
        const { x, y } = at(a, b);
        if (x < -SIZE / 2 || y < -SIZE / 2 || x > SIZE || y > SIZE || chance(a * 2, b * 2, 7) < 0.25) continue;
        const [width, height] = [0.2 + 0.14 * chance(a * 2, b * 2, 8), 0.2 + 0.14 * chance(a * 2, b * 2, 9)];
        houses.push(area(a + 0.08, b + 0.08, width, height, 1));
      }
    }
  }
  const main = (from: [number, number], to: [number, number], street: number, way: number) => {
    // Use the same points in every tile, so that the pieces of a street meet at the edges.
    const points = line(from, to, (to[0] - from[0] + to[1] - from[1]) / (step / 2));
    roads[street % (step * 16) === 0 ? 2 : 1].push(path(points));
    const label = nameOn(points, streetName(street, way));
    if (label) names.push(label);
  };
  for (let street = left; street <= right; street += step * 4) main([street, top], [street, bottom], street, 0);
  for (let street = top; street <= bottom; street += step * 4) main([left, street], [right, street], street, 1);

  const unit = Math.min(14, (step * 120) / metres / 5);
  const strokes = (part: 'edge' | 'middle') =>
    ROADS.map(
      (road, index) =>
        `<path stroke="${road[part]}" stroke-width="${(road.width * unit + (part === 'edge' ? 2 : 0) + 1).toFixed(1)}" d="${roads[index].join('')}"/>`,
    ).join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" viewBox="0 0 ${SIZE} ${SIZE}">
<rect width="${SIZE}" height="${SIZE}" fill="${LAND}"/>
<g stroke-linejoin="round" stroke-width="${unit * 2}">
<path fill="${PARK}" stroke="${PARK}" d="${parks.join('')}"/><path fill="${WATER}" stroke="${WATER}" d="${lakes.join('')}"/>
</g><path fill="${HOUSE}" d="${houses.join('')}"/>
<g fill="none" stroke-linejoin="round" stroke-linecap="round">${strokes('edge')}${strokes('middle')}</g>
<g font-family="Roboto,Helvetica,Arial,sans-serif" font-size="10" text-anchor="middle" fill="#5f5a50" stroke="#fff" stroke-width="3" paint-order="stroke" stroke-linejoin="round">${names.join('')}</g>
</svg>`;
}

/** Returns the street's name, drawn along the street, or nothing if the tile has no room for all of it. */
function nameOn(points: Point[], name: string): string | undefined {
  const room = name.length * 3 + 4;
  const fits = (value: number) => value > room && value < SIZE - room;
  for (const [index, to] of points.entries()) {
    const from = points[index - 1];
    if (!from) continue;
    const [x, y] = [(from.x + to.x) / 2, (from.y + to.y) / 2];
    if (!fits(x) || !fits(y)) continue;
    let angle = (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI;
    if (Math.abs(angle) > 90) angle -= 180 * Math.sign(angle);
    return `<text transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${angle.toFixed(1)})" y="3.5">${name}</text>`;
  }
  return undefined;
}
