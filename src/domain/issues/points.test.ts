import type { IssueListItem } from '@/domain/tasks/types';
import { noImageLink } from '@/services/upload';
import { emptyPoint, listUpdate, pointsToReport, pointsToStore } from './points';
import { reportPage } from './report';

const point = (changes: Partial<IssueListItem>): IssueListItem => ({ ...emptyPoint, ...changes });
const resolved = (of: number, all: number) => Array.from({ length: all }, (_, at) => point({ isResolved: at < of }));

test.each([
  [0, 3, '0.00', 0],
  [1, 3, '33.00', 1],
  [2, 3, '67.00', 1],
  [3, 3, '100.00', 2],
  [1, 8, '13.00', 1],
  [199, 200, '100.00', 1],
  [1, 300, '0.00', 1],
  [0, 0, '0.00', 0],
])('%i of %i resolved points are %s with status %i', (of, all, progress, status) => {
  expect(listUpdate(resolved(of, all))).toMatchObject({ progress, status });
});

test('stored are points with words, reported also those with a photo alone', () => {
  const points = [point({ description: 'Scratch' }), point({ link: 'https://a/b.jpg' }), point({})];
  expect(pointsToStore(points)).toEqual([point({ description: 'Scratch', link: noImageLink })]);
  expect(pointsToReport(points).map(({ link }) => link)).toEqual([noImageLink, 'https://a/b.jpg']);
});

test('a report shows what people typed as text, and resolutions only where they are drawn', () => {
  const list = [point({ description: '<b>Loose</b>' }), point({ description: 'Dent', isResolved: true, resolvedDescription: 'Filled & sanded' })];
  const data = { taskName: 'Flat "402"', dueDate: '2026-12-24T10:00:00', list };
  const later = reportPage(data, { title: 'QC/QA', showsResolutions: true });
  expect(later).toContain('&#60;b&#62;Loose&#60;/b&#62;');
  expect(later).toContain('Due Date - 24, Dec 2026');
  expect(later.match(/>(Open|Resolved|<span[^>]*>↳<\/span>|Filled &#38; sanded)</g)).toHaveLength(4);
  const first = reportPage({ ...data, dueDate: undefined }, { title: 'SnagList', showsResolutions: false });
  expect(first).toContain('Due Date - -');
  // A firm without a logo gets no broken picture in its place.
  expect(first).not.toContain('company logo');
  expect(reportPage({ ...data, companyLogo: 'https://a/logo.png' }, { title: 'SnagList', showsResolutions: false })).toContain('https://a/logo.png');
  expect(first.match(/>(Open|Resolved|Filled &#38; sanded)</g)).toEqual(['>Open<', '>Open<']);
});
