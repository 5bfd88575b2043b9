import { useEffect, useState, useSyncExternalStore } from 'react';
import { View, type ViewProps } from 'react-native';
import { useFocused } from '@/navigation/useFocused';
import { createObservable } from '@/services/observable';

type Bar = { height: number };

const bars = createObservable<readonly Bar[]>([]);
const highest = () => Math.max(0, ...bars.get().map(({ height }) => height));

/** Returns the height of the highest bar now at the bottom edge; 0 without any. */
export const useBottomBarHeight = () => useSyncExternalStore(bars.subscribe, highest, highest);

/** Tells the snackbars how high something at the bottom edge is: they appear above it, so that the user can still reach it. */
export function useBottomInset(height: number) {
  const focused = useFocused();
  useEffect(() => {
    if (!focused) return undefined;
    const bar = { height };
    bars.set([...bars.get(), bar]);
    return () => bars.set(bars.get().filter((other) => other !== bar));
  }, [focused, height]);
}

/** A bar along the bottom edge of a screen or an overlay. */
export function BottomBar(view: ViewProps) {
  const [height, setHeight] = useState(0);
  useBottomInset(height);
  return <View {...view} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} />;
}
