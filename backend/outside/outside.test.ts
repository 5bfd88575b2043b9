/** @services */
import { ask } from '../testing';
import { crossing, streetsAt, toMap } from './streets';

type Found = { formatted_address: string; geometry: { location: { lat: number; lng: number } } };

const find = async (query: object): Promise<Found | undefined> =>
  (await ask(`/maps/api/geocode/json?${new URLSearchParams({ ...query })}`)).body.results[0];

test.each([
  ['14, 12th Main Road, Indiranagar, Bengaluru', 12.972, 77.641],
  ['Flat 3, Whitefield, Bangalore', 12.97, 77.75],
  ['Paris', 48.853, 2.349],
  ['Kochi', 9.939, 76.26],
  ['London, Canada', 42.983, -81.233],
])('finds %s', async (address, latitude, longitude) => {
  const location = (await find({ address }))?.geometry.location;
  expect(location?.lat).toBeCloseTo(latitude, 2);
  expect(location?.lng).toBeCloseTo(longitude, 2);
});

test('an unknown street lies in its town, always at the same place; nonsense lies nowhere', async () => {
  const address = '3 Nowhere Lane, Berlin';
  const found = await find({ address });
  expect(found?.formatted_address).toMatch(/, Berlin, Germany$/);
  expect(await find({ address })).toEqual(found);
  expect(await find({ address: 'qwertyuiop' })).toBeUndefined();
  expect(await find({ latlng: '0,-30' })).toBeUndefined();
});

test('suggests the firm’s places and the largest towns first', async () => {
  const suggest = async (input: string) =>
    (await ask(`/maps/api/place/autocomplete/json?input=${input}`)).body.predictions;
  expect(await suggest('koram')).toContainEqual({ description: 'Koramangala, Bengaluru, India' });
  expect((await suggest('lond'))[0]).toEqual({ description: 'London, United Kingdom' });
});

test('a place lies between the streets that the map draws around it', () => {
  const point = toMap(12.97, 77.64);
  const { across, down } = streetsAt(point);
  const { x, y } = crossing(across, down);
  expect(Math.hypot(x - point.x, y - point.y)).toBeLessThan(5);
});

test('the viewer runs no page that another site calls a document', async () => {
  const page = await fetch(`${process.env.TEST_SERVER}/outside/viewer?url=https://other.example/a.pdf`);
  expect(page.headers.get('Content-Security-Policy')).toMatch(/object-src 'self'; frame-src 'self'/);
});
