import { latestApprovals } from './approvals';

test('the three latest approvals come first, whatever their order', () => {
  const days = ['03', '05', '01', '04', '02'];
  const approvals = days.map((_id) => ({ _id, taskName: '', featureName: '', createdAt: `2024-03-${_id}T08:00:00.000Z` }));
  expect(latestApprovals(approvals).map(({ _id }) => _id)).toEqual(['05', '04', '03']);
  expect(latestApprovals(undefined)).toEqual([]);
});
