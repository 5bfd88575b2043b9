import { START, around, placeAt, pointFor } from './place';

const office = { latitude: 12.9716, longitude: 77.5946 };

test.each([
  ['the address that it was found for', 'MG Road', { ...office, address: 'MG Road' }, office],
  ['another address', 'MG Road, Pune', { ...office, address: 'MG Road' }, undefined],
  ['an address that was never found', 'MG Road', undefined, undefined],
])('a point counts for %s', (_what, address, found, point) => {
  expect(pointFor(address, found)).toEqual(point);
});

test.each([
  ['where it started', START, undefined],
  ['where it started, as a map reports that', { ...START, latitude: START.latitude + 1e-9 }, undefined],
  ['a street further', { ...START, longitude: 77.2207 }, { latitude: START.latitude, longitude: 77.2207 }],
  ['a place that was found', around(office), office],
])('the map stands %s', (_what, region, place) => {
  expect(placeAt(region)).toEqual(place);
});
