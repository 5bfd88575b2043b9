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
