import { isNewer, readVersion } from '@/platform/storeListing';

test.each([
  ['1.0.1', '1.0.0', true],
  ['1.10.0', '1.9.9', true],
  ['2.0', '1.9.9', true],
  ['1.0.0', '1.0.0', false],
  ['1.0.0', '1.0', false],
  ['1.9.9', '1.10.0', false],
])('%s is newer than %s: %s', (latest, installed, newer) => expect(isNewer(latest, installed)).toBe(newer));

test('a version is read from a lookup and from a listing page', () => {
  expect(readVersion('{"resultCount":1,"results":[{"version":"2.3.0"}]}')).toBe('2.3.0');
  expect(readVersion('<script>x([null,[[["2.4.1"]],[[[33]]]])</script>')).toBe('2.4.1');
  expect(readVersion('{"resultCount":0,"results":[]}')).toBeUndefined();
  expect(readVersion('<html>Moved</html>')).toBeUndefined();
});
