import { nextNumber, type TransmittalCount } from './transmittals';

test.each([
  [{ received: 0, sent: 0 }, 'TR: 001'],
  [{ received: '12', sent: '30' }, 'TR: 043'],
  [{ received: 500, sent: 499 }, 'TR: 1000'],
  [{ sent: 3 }, undefined],
])('after %j comes %s', (count, expected) => expect(nextNumber(count as TransmittalCount)).toBe(expected));
