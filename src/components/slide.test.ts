/*
 * Drives the pan handlers of `createSlide` with made-up touch events and checks which ends
 * `onChange` reports. Each case touches, moves once and lets go.
 */
import type { GestureResponderEvent } from 'react-native';
import { createSlide } from './slide';

/** The event of a finger that has moved from `before` to `at`, `time` milliseconds after it touched the screen. */
const finger = (at: number, before: number, time: number) => {
  const touch = { touchActive: true, currentPageX: at, currentPageY: 0, previousPageX: before, previousPageY: 0, currentTimeStamp: time };
  const touchHistory = { numberActiveTouches: 1, indexOfSingleActiveTouch: 0, mostRecentTimeStamp: time, touchBank: [touch] };
  return { nativeEvent: { touches: [{}] }, touchHistory } as unknown as GestureResponderEvent;
};

// The columns are name, starting end, distance, duration in milliseconds and expected reports.
// Moving 90 in 2000 ms is slow (0.045 per ms) but passes the limit of 80; moving 30 in 20 ms is
// short but fast, at 1.5 per ms.
test.each([
  ['pushed far', false, -90, 2000, [true]],
  ['pushed a little', false, -30, 2000, []],
  ['flicked', false, -30, 20, [true]],
  ['pushed to where it is already', true, -90, 2000, []],
  ['pushed back', true, 90, 2000, [false]],
] as const)('%s', (_, away, way, time, told) => {
  const onChange = jest.fn();
  const { panHandlers } = createSlide({ width: 300, isMovedLeft: away, onChange });
  panHandlers.onResponderGrant?.(finger(0, 0, 0));
  panHandlers.onResponderMove?.(finger(way, 0, time));
  panHandlers.onResponderRelease?.(finger(way, way, time));
  expect(onChange.mock.calls.flat()).toEqual(told);
});
