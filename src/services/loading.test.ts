import { act, renderHook } from '@testing-library/react-native';
import { useAction } from './loading';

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
