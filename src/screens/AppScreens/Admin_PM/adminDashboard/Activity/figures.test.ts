import { accountShares, fileShares, leadShares, money, taskCounters } from './figures';

test('the currency stands before the amount once it is known', () => {
  expect([money('₹', 50_000), money(undefined, 50_000)]).toEqual(['₹ 0.50 L', '0.50 L']);
});

test.each([
  [-12.6, -12.6, { rises: false, text: '13% Less vs Last Week' }, { rises: false, text: '13% Done vs last week' }],
  [0, 0, { rises: true, text: '0% More vs Last Week' }, { rises: true, text: '0% Done vs last week' }],
  [33.5, 8.2, { rises: true, text: '34% More vs Last Week' }, { rises: true, text: '8% Done vs last week' }],
  [undefined, undefined, undefined, undefined],
])('a change of %s percent', (delayedTaskPercentChange, completedTaskPercentChange, overdue, completed) => {
  const counters = taskCounters({ delayedTaskPercentChange, completedTaskPercentChange });
  expect([counters.overdue.trend, counters.completed.trend]).toEqual([overdue, completed]);
});

test.each([
  [{ totalCount: 8, interestedLeadsCount: 1 }, [13, 0, 0, 0]],
  [{ totalCount: 3, followUpLeadsCount: 2 }, [0, 67, 0, 0]],
  [{ totalCount: 10, interestedLeadsCount: 1, followUpLeadsCount: 1, noResponseLeadsCount: 2 }, [10, 10, 0, 20]],
  [{ totalCount: 0, interestedLeadsCount: 2 }, [0, 0, 0, 0]],
  [{}, [0, 0, 0, 0]],
])('leads %j have the shares %j', (counts, shares) => expect(leadShares(counts).map(({ share }) => share)).toEqual(shares));

test('files show the same share in the ring as beside it', () => {
  const shown = (...[noProgressCount, approvedCount, inDiscussionCount, inExecutionCount, totalFiles]: number[]) =>
    fileShares({ noProgressCount, approvedCount, inDiscussionCount, inExecutionCount, totalFiles }).map(
      ({ label, text, value }) => [label, text, value],
    );
  expect(shown(20, 31, 20, 29, 100)).toEqual([
    ['No Progress (20)', '20%', 20],
    ['Approved (31)', '31%', 31],
    ['In-Discussion (20)', '20%', 20],
    ['In-Execution (29)', '29%', 29],
  ]);
  expect(shown(58, 1, 0, 141, 200).map(([, text]) => text)).toEqual(['29%', '0%', '0%', '70%']);
  expect(shown(0, 0, 0, 0, 0).map(([, text]) => text)).toEqual(['0%', '0%', '0%', '0%']);
  expect(fileShares({})[0]).toMatchObject({ label: 'No Progress', text: '0%', value: 0 });
});

test('only the balance shows its sign; the ring draws no debts', () => {
  const shown = (boqValue: number) =>
    accountShares({ boqValue, paymentReceived: -50_000, expensesMade: 250_000, balance: -300_000 }, '₹').map(
      ({ text, value }) => [text, value],
    );
  expect(shown(500_000)).toEqual([
    ['₹ 0.50 L', 0],
    ['₹ 2.50 L', 50],
    ['₹ -300000', 0],
  ]);
  expect(shown(0).map(([, value]) => value)).toEqual([0, 0, 0]);
  expect(accountShares({ boqValue: 900 }, '₹').map(({ text, value }) => [text, value])).toEqual(Array(3).fill(['₹ 0', 0]));
});

test.each([
  [1000, [400, 100, 300], [40, 10, 30]],
  [1000, [1000, 600, 400], [50, 30, 20]],
  [1000, [600, 1800, -1200], [25, 75, 0]],
])('of %d the amounts %j take %j of the ring', (boqValue, [paymentReceived, expensesMade, balance], shares) =>
  expect(accountShares({ boqValue, paymentReceived, expensesMade, balance }).map(({ value }) => value)).toEqual(shares),
);
