import { useEffect, useState, useSyncExternalStore } from 'react';
import { View, type ViewProps } from 'react-native';
import { useFocused } from '@/navigation/useFocused';
import { createObservable } from '@/services/observable';

type Bar = { height: number };

const bars = createObservable<readonly Bar[]>([]);
const highest = () => Math.max(0, ...bars.get().map(({ height }) => height));

/** Of the bars now in sight; 0 without any. */
export const useBottomBarHeight = () => useSyncExternalStore(bars.subscribe, highest, highest);

/** For what lies along the bottom edge: snackbars stand above it, so that it stays in reach. */
export function useBottomInset(height: number) {
  const focused = useFocused();
  useEffect(() => {
    if (!focused) return undefined;
    const bar = { height };
    bars.set([...bars.get(), bar]);
    return () => bars.set(bars.get().filter((other) => other !== bar));
  }, [focused, height]);
}

/** Lies along the bottom edge of a screen or an overlay. */
export function BottomBar(view: ViewProps) {
  const [height, setHeight] = useState(0);
  useBottomInset(height);
  return <View {...view} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} />;
}
