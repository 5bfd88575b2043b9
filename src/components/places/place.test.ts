import { pointFor } from './place';

const office = { latitude: 12.9716, longitude: 77.5946 };

test.each([
  ['the address that it was found for', 'MG Road', { ...office, address: 'MG Road' }, office],
  ['another address', 'MG Road, Pune', { ...office, address: 'MG Road' }, undefined],
  ['an address that was never found', 'MG Road', undefined, undefined],
])('a point counts for %s', (_what, address, found, point) => {
  expect(pointFor(address, found)).toEqual(point);
});
