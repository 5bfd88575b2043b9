import { createHash } from 'node:crypto';

export type Random = ReturnType<typeof seededRandom>;

/**
 * Returns random numbers that are always the same for the same names, so that every fresh start creates the same firm. Each
 * area of each project has names of its own: additional numbers there don't change the other areas.
 */
export function seededRandom(...names: string[]) {
  const digest = createHash('sha256').update(names.join('/')).digest();
  let [a, b, c, counter] = [0, 4, 8, 12].map((at) => digest.readInt32LE(at));
  // sfc32
  const next = () => {
    const drawn = (a + b + counter) | 0;
    counter = (counter + 1) | 0;
    a = b ^ (b >>> 9);
    b = (c + (c << 3)) | 0;
    c = (((c << 21) | (c >>> 11)) + drawn) | 0;
    return (drawn >>> 0) / 2 ** 32;
  };
  const between = (from: number, to: number) => from + Math.floor(next() * (to - from + 1));
  return {
    between,
    chance: (share: number) => next() < share,
    pick: <T>(list: readonly T[]): T => list[between(0, list.length - 1)],
    id: () =>
      Array.from({ length: 3 }, () =>
        Math.floor(next() * 2 ** 32)
          .toString(16)
          .padStart(8, '0'),
      ).join(''),
  };
}
