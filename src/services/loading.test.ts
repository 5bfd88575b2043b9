import { act, renderHook } from '@testing-library/react-native';
import { listOf, useAction, useLoaded } from './loading';

test('presses are ignored while an action runs, and count again afterwards, a failed one too', async () => {
  const runs: PromiseWithResolvers<void>[] = [];
  const { result } = await renderHook(() => useAction(() => (runs.push(Promise.withResolvers<void>()), runs.at(-1)!.promise)));
  const press = () => act(async () => void result.current[0]().catch(() => {}));

  await press();
  await press();
  expect(runs).toHaveLength(1);
  expect(result.current[1]).toBe(true);
  await act(async () => runs[0].reject(new Error('no network')));
  expect(result.current[1]).toBe(false);
  await press();
  expect(runs).toHaveLength(2);
});

test('what cannot be read has failed, and what was there stays', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  let body: unknown = { data: ['tiles'] };
  const request = async () => ({ data: body as { data: string[] }, status: 200, headers: {} });
  const { result } = await renderHook(() =>
    useLoaded('tasks', request, ({ data }) => listOf(data), { atOnce: false }),
  );
  const load = () => act(() => result.current.reload());
  await load();
  for (body of [{}, null, undefined, 'gateway', { data: 'none' }]) {
    await load();
    expect(result.current).toMatchObject({ data: ['tiles'], failed: true, loading: false });
  }
  body = { data: [] };
  await load();
  expect(result.current).toMatchObject({ data: [], failed: false });
});

test('a load that began before a change does not undo it', async () => {
  const { promise, resolve } = Promise.withResolvers<{ data: string[]; status: number; headers: object }>();
  const requests = [promise, Promise.resolve({ data: ['tiles', 'lamps'], status: 200, headers: {} })];
  const { result } = await renderHook(() => useLoaded('villa', () => requests.shift()!, listOf<string>));
  await act(async () => result.current.setData(['lamps']));
  await act(async () => resolve({ data: ['tiles'], status: 200, headers: {} }));
  expect(result.current).toMatchObject({ data: ['tiles', 'lamps'], loading: false });
});

test('after a change of question, the data of the old one is neither changed nor brought back by its late answer', async () => {
  const { promise, resolve } = Promise.withResolvers<{ data: string[]; status: number; headers: object }>();
  const requests = [Promise.resolve({ data: ['tiles'], status: 200, headers: {} }), promise];
  const { result, rerender } = await renderHook(
    ({ project }: { project: string }) => useLoaded(project, () => requests.shift()!, listOf<string>, { atOnce: false }),
    { initialProps: { project: 'villa' } },
  );
  await act(() => result.current.reload());
  await act(async () => void result.current.reload());
  await rerender({ project: 'office' });
  await act(async () => result.current.setData((before = []) => [...before, 'lamps']));
  expect(result.current.data).toEqual(['lamps']);
  await act(async () => resolve({ data: ['tiles', 'doors'], status: 200, headers: {} }));
  expect(result.current.data).toEqual(['lamps']);
});
