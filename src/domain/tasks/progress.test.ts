import { getState, getStore } from '@/store';
import { clearUpdateTask, updateTask } from '@/store/taskManager/actions';
import { decrementPercent, getProgress, getStatus, incrementPercent } from './progress';

test.each([
  [{}, 1, 'Started'],
  [{ S: 2 }, 1, 'Completed'],
  [{ S: 0 }, 1, 'Started'],
  [{}, 4, undefined],
])('with %j pending over a saved status %i the label is %s', (edits, status, label) => {
  expect(getStatus('S', { status }, edits)).toBe(label);
});

test.each([
  [{}, 1, '40%'],
  [{ P: '0%' }, 1, '0%'],
  [{ P: '50%' }, 2, '100%'],
  [{ P: '50%' }, 3, '0%'],
])('with %j pending over a saved status %i the progress is %s', (edits, status, progress) => {
  expect(getProgress('P', { status, progress: '40%' }, edits)).toBe(progress);
});

test.each([
  [incrementPercent, '40%', undefined, '41%'],
  [incrementPercent, '40%', '98%', '99%'],
  [incrementPercent, '40%', '99%', '99%'],
  [incrementPercent, '100%', undefined, undefined],
  [incrementPercent, undefined, undefined, '1%'],
  [decrementPercent, '40%', '42%', '41%'],
  [decrementPercent, '40%', '40%', '40%'],
  [decrementPercent, '40%', undefined, undefined],
])('%p from %s with %s pending', (step, progress, pending, expected) => {
  getStore().dispatch(clearUpdateTask());
  if (pending) getStore().dispatch(updateTask({ key: 'P', value: pending }));
  step('P', { status: 1, progress }, getState().taskManagerReducer.updateTaskObj);
  expect(getState().taskManagerReducer.updateTaskObj.P).toBe(expected);
});
