import { changeAndReload } from './changeAndReload';

const failure = (more: object) => ({ error: Object.assign(new Error('Not stored'), more) });

test.each([
  ['is stored', { data: {}, status: 200, headers: {} }, 1],
  ['is refused', failure({ response: { status: 403, data: {} } }), 0],
  ['meets a change by a colleague', failure({ response: { status: 409, data: {} } }), 1],
  // The user has to look whether the change is stored.
  ['loses its answer', failure({ mayBeStored: true }), 1],
])('a change that %s', async (_, answer, reloads) => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  const reload = jest.fn();
  await changeAndReload(reload, Promise.resolve(answer));
  expect(reload).toHaveBeenCalledTimes(reloads);
});
