import type { ProjectRecord } from '@/domain/projects/types';
import { findProjects, stateOf } from './projectSearch';

test.each([
  ['ros', ['Villa Rosa', 'ROSE Court']],
  ['ROSE ', ['ROSE Court']],
  ['x', []],
  ['', []],
])('typing %j finds %j', (text, found) => {
  const projects = ['Villa Rosa', 'ROSE Court', 'Office'].map((name) => ({ name }) as ProjectRecord);
  expect(findProjects(projects, text).map(({ name }) => name)).toEqual(found);
});

test('every state but the first two counts as completed', () => {
  expect([1, 2, 3, 0, undefined].map((status) => stateOf(status).label)).toEqual([
    'In-Progress',
    'Not Started',
    'Completed',
    'Completed',
    'Completed',
  ]);
});
