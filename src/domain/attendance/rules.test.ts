import { isOutsideRadius, type Place, placeText, type Punch, punchInBody, punchOutBody, radiusOf, sinceClockIn, stateOf } from './rules';

const METRE = 180 / Math.PI / 6_371_000;
const phone = { latitude: 12.9784, longitude: 77.6408 };
const north = (metres: number) => ({ ...phone, latitude: phone.latitude + metres * METRE });

test.each([
  ['the same place, as texts', phone, { latitude: '12.9784', longitude: '77.6408' }, false],
  ['200 m', phone, north(200), false],
  ['201 m', phone, north(201), true],
  ['200 m across', phone, { ...phone, longitude: phone.longitude + (200 * METRE) / Math.cos((12.9784 * Math.PI) / 180) }, false],
  ['no position of the phone', undefined, phone, true],
  ['no place', phone, undefined, true],
  ['empty coordinates', phone, { latitude: '', longitude: '' }, true],
  ['texts that stand for nothing', phone, { latitude: 'undefined', longitude: 'null' }, true],
  ['zero, which is a coordinate', { latitude: 0, longitude: 0 }, { latitude: '0', longitude: 0 }, false],
])('away: %s', (_, one, other, away) => {
  expect(isOutsideRadius(one, other, 200)).toBe(away);
});

test.each([
  ['50', 50, true],
  ['', 200, false],
  ['far', 200, false],
])('a firm that allows "%s" metres', (attendanceRadius, metres, away) => {
  const radius = radiusOf({ attendanceRadius });
  expect([radius, isOutsideRadius(phone, north(100), radius)]).toEqual([metres, away]);
});

const project: Place = { projectId: 'p1', name: 'Lakeview', location: 'Ulsoor Road', city: 'Bengaluru' };
const studio: Place = { name: 'Studio', location: '100 Feet Road, Bengaluru', city: 'Bengaluru' };

test('a place is told with its city, once', () => {
  expect([project, studio, { ...project, city: '' }].map(placeText)).toEqual([
    'Ulsoor Road, Bengaluru',
    '100 Feet Road, Bengaluru',
    'Ulsoor Road',
  ]);
});

// In the tests' time zone it is already the next day.
const now = new Date('2026-03-04T23:30:00.000Z');
const near = { away: false, position: phone, address: 'MG Road', reason: '' };
const far = { away: true, address: 'MG Road', reason: 'Work from home' };

test.each<[string, Punch, object]>([
  [
    'a project',
    { ...near, place: project },
    { location: 'Ulsoor Road, Bengaluru', ...phone, isCorrectLocation: true, reason: '', projectName: 'Lakeview', projectId: 'p1' },
  ],
  ['a company location', { ...near, place: studio }, { location: studio.location, ...phone, isCorrectLocation: true, reason: '' }],
  [
    'away from a company location',
    { ...far, place: studio },
    {
      location: 'MG Road',
      latitude: '',
      longitude: '',
      isCorrectLocation: false,
      reason: 'Work from home',
      projectName: 'Studio',
      projectId: '',
    },
  ],
])('clocking in at %s', (_, punch, sent) => {
  const day = { userId: 'u1', date: '2026-03-04', punch_in: now.toISOString(), isPunchedIn: true };
  expect(punchInBody('u1', punch, now)).toStrictEqual({ ...day, ...sent });
});

test('clocking out names no project', () => {
  expect(punchOutBody({ ...far, position: phone, place: project }, now)).toStrictEqual({
    date: now.toISOString(),
    punch_out_location: 'MG Road',
    punch_out_latitude: phone.latitude,
    punch_out_longitude: phone.longitude,
    punch_out_isCorrectLocation: false,
    punch_out_reason: 'Work from home',
  });
});

test('a clock-in counts until midnight on the phone', () => {
  const day = { punch_in: now.toISOString(), isPunchedOut: false };
  expect(stateOf(undefined, '2026-03-05')).toBe('not in');
  expect(stateOf(day, '2026-03-05')).toBe('in');
  expect(stateOf({ ...day, isPunchedOut: true }, '2026-03-05')).toBe('out');
  expect(stateOf({ ...day, isPunchedOut: true }, '2026-03-06')).toBe('not in');
});

test.each([
  ['2026-03-04T22:25:00.000Z', '01 : 05'],
  ['2026-02-27T18:26:10.000Z', '125 : 03'],
  ['2026-03-04T23:30:20.000Z', '00 : 00'],
])('since %s', (punchIn, shown) => {
  expect(sinceClockIn(punchIn, now)).toBe(shown);
});
