import type { ProjectEditRecord } from '@/domain/projects/types';
import { detailsOf, findFault, placeOf, teamChanges } from './rules';

const project = {
  clientName: 'Anika Rao Shetty',
  clientEmail: 'anika@clients.example',
  location: 'MG Road',
  latitude: 12.9716,
  longitude: 77.5946,
} as ProjectEditRecord;
const here = { latitude: 12.9716, longitude: 77.5946 };

test.each([
  ['of their own', { firstName: 'Ani', lastName: 'Shetty' }, 'Ani', 'Shetty'],
  ["in the project's record", {}, 'Anika', 'Rao Shetty'],
  ['of one word', { clientName: 'Anika' }, 'Anika', ''],
  ['nowhere', { clientName: '' }, '', ''],
])('a client with names %s', (_what, changes, firstName, lastName) => {
  expect(detailsOf({ ...project, ...changes })).toMatchObject({ firstName, lastName });
});

test.each([
  ['', 'anika@clients.example', 'Please Fill The Required Details!!!'],
  ['Anika', '', 'Please Fill The Required Details!!!'],
  ['Anika', 'anika@clients', 'Invalid Email!!!'],
  [' ', 'anika@clients.example', undefined],
])('the name "%s" with the e-mail "%s"', (firstName, email, fault) => {
  expect(findFault({ ...detailsOf(project), firstName, email })).toBe(fault);
});

test.each([
  ['an address that has its place', {}, { address: 'MG Road', place: here, placed: true }],
  ['an address just typed', { address: 'Park Street' }, { address: 'Park Street', place: here, placed: false }],
  ['an address that was never found', { latitude: undefined }, { address: 'MG Road', place: undefined, placed: false }],
])('the map starts from %s', (_what, changes, expected) => {
  expect(placeOf({ ...project, ...changes })).toEqual(expected);
});

test('a team is compared with the one before', () => {
  expect(teamChanges(['a', 'b'], ['b', 'c'])).toEqual({ added: ['c'], removed: ['a'] });
});
