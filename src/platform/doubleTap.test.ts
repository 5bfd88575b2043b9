import type { GestureResponderEvent } from 'react-native';
import { guardDoubleTaps } from './doubleTap';

test('only the second tap of a double tap on something that has gone or changed is kept back', () => {
  let scene = 'home';
  const { onStartShouldSetResponderCapture } = guardDoubleTaps(() => scene);
  const target = { isConnected: true, textContent: 'Edit' };
  const tap = (timestamp: number, pageX = 100) =>
    onStartShouldSetResponderCapture?.({ target, nativeEvent: { pageX, pageY: 100, timestamp } } as unknown as GestureResponderEvent);

  expect(tap(0)).toBe(false);
  expect(tap(150)).toBe(false);
  scene = 'sheet';
  expect(tap(300)).toBe(true);
  expect(tap(400)).toBe(true);
  expect(tap(410, 200)).toBe(false);
  scene = 'home';
  expect(tap(900, 200)).toBe(false);
  target.textContent = 'Save';
  expect(tap(1000, 200)).toBe(true);
  expect(tap(1300, 200)).toBe(false);
  target.isConnected = false;
  expect(tap(1400, 200)).toBe(true);
});
