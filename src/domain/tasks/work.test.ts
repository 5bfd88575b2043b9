import {
  allUnit,
  amountText,
  doneText,
  nothingDone,
  progressChanges,
  reportSlid,
  reportTyped,
  statusAfter,
  type Work,
  workLeft,
  workOf,
  type WorkReport,
} from './work';

const work = (total: number, saved: number, unit = 'meter'): Work => workOf({ uomType: unit, uomTotalWork: total, progress: saved });

test.each([
  [{ progress: '40%' }, 'percentage', 100, 40],
  [{ progress: '37.5', uomType: 'acres', uomTotalWork: 0 }, 'percentage', 100, 37],
  [{ progress: 45, uomType: 'square meter', uomTotalWork: '250.5' }, 'square meter', 250, 45],
  [{ progress: '' }, 'percentage', 100, 0],
])('the work of %j', (task, unit, total, saved) => {
  expect(workOf(task)).toMatchObject({ unit: allUnit.find((one) => one.unit === unit), total, savedPercent: saved });
});

test.each<[text: string, total: number, saved: number, progress: number | undefined, left: string]>([
  ['30', 40, 25, 100, '0'],
  ['31', 40, 25, undefined, '-'],
  // 13 of 40 are 32.5%, which is rounded; the amount that is left is exact.
  ['3', 40, 25, 33, '27'],
  ['1', 7, 0, 14, '6'],
  ['7', 14, 50, 100, '0'],
  // The stored percentage is rounded: 17% for one of six doors, 67% for two of three.
  ['5', 6, 17, 100, '0'],
  ['1', 3, 67, 100, '0'],
  ['2', 3, 67, undefined, '-'],
  ['1', 12, 8, 17, '10'],
  ['2.5', 100, 30, 32, '68'],
  ['', 100, 30, 30, '70'],
  ['-5', 100, 30, 25, '75'],
  ['71', 100, 30, undefined, '-'],
])('"%s" typed for today, of %d at %d%%, gives %s%%', (text, total, saved, progress, left) => {
  const report = reportTyped(work(total, saved), text);
  expect(report?.progress).toBe(progress);
  if (report) expect(amountText(workLeft(work(total, saved), report))).toBe(left);
});

test.each<[total: number, saved: number, to: number, today: string, left: string, done: string]>([
  [40, 25, 50, '10', '20', '20/40 mt'],
  [250, 40, 60, '50', '100', '150/250 mt'],
  [30, 10, 15, '1.5', '25.5', '4.5/30 mt'],
  // The app sends the exact result of its calculation, but shows it rounded.
  [120, 0, 11, '13.2', '106.8', '13.2/120 mt'],
  [7, 0, 17, '1.1900000000000002', '5.81', '1.19/7 mt'],
  [6, 17, 100, '5', '0', '6/6 mt'],
])('the slider on %d at %d%%, moved to %d%%', (total, saved, to, today, left, done) => {
  const report = reportSlid(work(total, saved), to);
  expect(report).toEqual({ progress: to, workDoneToday: today });
  expect(amountText(workLeft(work(total, saved), report))).toBe(left);
  expect(doneText(work(total, saved), report)).toBe(done);
});

test.each([
  [0, 30, 1],
  [0, 0, undefined],
  [0, 100, 2],
  [1, 80, undefined],
  [1, 100, 2],
  [2, 100, undefined],
  [3, 100, undefined],
])('status %d at %d%% becomes %s', (status, progress, next) => expect(statusAfter(status, progress)).toBe(next));

test('typed amounts add up, though each percentage is rounded', () => {
  let task: Parameters<typeof workOf>[0] = { uomType: 'meter', uomTotalWork: 538, progress: '58%' };
  const report = (today: (work: Work) => WorkReport) => {
    task = { ...task, ...progressChanges({ status: 1 }, workOf(task), today(workOf(task))) };
    return `${doneText(workOf(task))}, ${task.progress}%`;
  };
  const typed = (amount: string) => report((latest) => reportTyped(latest, amount)!);
  expect(['8', '8', '8', '2'].map(typed)).toEqual(['320.04/538 mt, 59%', '328.04/538 mt, 61%', '336.04/538 mt, 62%', '338.04/538 mt, 63%']);
  expect(reportSlid(workOf(task), 63).workDoneToday).toBe('0');
  expect(report((latest) => reportSlid(latest, 70))).toBe('376.6/538 mt, 70%');
  // A daily report changes only the percentage.
  task = { ...task, progress: '75%' };
  expect(['1', '133'].map(typed)).toEqual(['404.5/538 mt, 75%', '538/538 mt, 100%']);
  task = { ...task, progress: '0%', totalWorkDone: 0 };
  expect(['537', '1'].map(typed)).toEqual(['537/538 mt, 99%', '538/538 mt, 100%']);
  // The slider can leave a part of a piece.
  task = { uomType: 'numbers', uomTotalWork: 12, progress: '55%', totalWorkDone: 6.6 };
  expect(['1', '4'].map(typed)).toEqual(['7.6/12 num, 63%', '11.6/12 num, 97%']);
});

test('the first report settles the unit, later ones leave it alone', () => {
  const whole = work(250, 40, 'square meter');
  const report = reportSlid(whole, 60);
  const sent = { uomType: 'square meter', workDoneToday: '50', totalWorkDone: 150, uomTotalWork: 250, progress: 60 };
  expect(progressChanges({ status: 0 }, whole, report)).toEqual({ ...sent, status: 1, isUpdatedFirstTime: true });
  expect(progressChanges({ status: 1, isUpdatedFirstTime: true }, whole, report)).toEqual(sent);
  expect(nothingDone(whole)).toEqual({ progress: 40, workDoneToday: 0 });
});
