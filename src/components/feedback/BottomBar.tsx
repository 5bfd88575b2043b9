import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState, useSyncExternalStore } from 'react';
import { View, type ViewProps } from 'react-native';
import { useFocused } from '@/navigation/useFocused';

type Bar = { height: number };

let bars: readonly Bar[] = [];
const listeners = new Set<() => void>();
const change = (next: readonly Bar[]) => {
  bars = next;
  listeners.forEach((listener) => listener());
};
const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
const highest = () => Math.max(0, ...bars.map(({ height }) => height));

/** Of the bars now in sight; 0 without any. */
export const useBottomBarHeight = () => useSyncExternalStore(subscribe, highest, highest);

/** Lies along the bottom edge of a screen or an overlay. Snackbars stand above it, so that it stays in reach. */
export function BottomBar(view: ViewProps) {
  const [height, setHeight] = useState(0);
  const focused = useFocused(useContext(NavigationContext));
  useEffect(() => {
    if (!focused) return undefined;
    const bar = { height };
    change([...bars, bar]);
    return () => change(bars.filter((other) => other !== bar));
  }, [focused, height]);
  return <View {...view} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} />;
}
