import { noFilters, optionSelectHandler, type ReportFilters } from './filters';

test.each<[keyof ReportFilters, string[], string[]]>([
  ['reportTime', ['Today'], ['Today']],
  ['reportTime', ['Today', 'Past week'], ['Past week']],
  ['reportTime', ['Today', 'Today'], ['Any Time']],
  ['reportTime', ['Today', 'Any Time'], ['Any Time']],
  ['reportType', ['Weekly', 'Custom'], ['Weekly', 'Custom']],
  ['reportType', ['Weekly', 'Custom', 'Weekly'], ['Custom']],
  ['reportType', ['Weekly', 'Weekly'], ['All Reports']],
  ['generatedBy', ['arjun', 'meera', 'All'], ['All']],
])('%s after taps on %j is %j', (field, taps, chosen) => {
  const filters = taps.reduce((before, option) => optionSelectHandler(before, field, option), noFilters);
  expect(filters).toEqual({ ...noFilters, [field]: chosen });
});
