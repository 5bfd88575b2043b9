import { useEffect, useRef } from 'react';
import { type ScrollViewInstance, useWindowDimensions, type ViewInstance } from 'react-native';

/** Scrolls a horizontal row so that the selected item is in the middle of the screen. */
export function useScrollToChosen(at: number) {
  const scroll = useRef<ScrollViewInstance>(null);
  const row = useRef<ViewInstance>(null);
  const chosen = useRef<ViewInstance>(null);
  const inSight = useRef(0);
  const { width: whole } = useWindowDimensions();

  useEffect(() => {
    if (!row.current || inSight.current === at) return;
    inSight.current = at;
    chosen.current?.measureLayout(row.current, (x, _y, width) => scroll.current?.scrollTo({ x: x + (width - whole) / 2 }));
  }, [at, whole]);

  return { scroll, row, chosen };
}
