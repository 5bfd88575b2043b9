import { type ComponentProps, type CSSProperties, useLayoutEffect, useRef } from 'react';
import type { Pages as NativePages } from './Pages';

/** Leaves the scrolling between pages to the browser. */
export function Pages({ at, onChange, pages }: ComponentProps<typeof NativePages>) {
  const element = useRef<HTMLDivElement>(null);
  const inSight = useRef(0);
  useLayoutEffect(() => {
    if (!element.current || inSight.current === at) return;
    inSight.current = at;
    element.current.scrollLeft = at * element.current.clientWidth;
  }, [at]);
  return (
    <div
      ref={element}
      style={row}
      onScroll={({ currentTarget: { scrollLeft, clientWidth } }) => {
        const next = Math.round(scrollLeft / clientWidth);
        // While the element is hidden its width is 0, and the division gives NaN.
        if (Number.isNaN(next) || next === inSight.current) return;
        inSight.current = next;
        onChange(next);
      }}
    >
      {pages.map(({ key, content }, index) => (
        // `inert` keeps the keyboard focus out of pages that aren't visible.
        <div key={key} inert={index !== at} style={page}>
          {content}
        </div>
      ))}
    </div>
  );
}

const row: CSSProperties = {
  flex: 1,
  minHeight: 0,
  display: 'flex',
  overflowX: 'auto',
  overflowY: 'hidden',
  scrollSnapType: 'x mandatory',
  scrollbarWidth: 'none',
  overscrollBehaviorX: 'contain',
};
const page: CSSProperties = {
  flex: '0 0 100%',
  minWidth: 0,
  display: 'flex',
  flexDirection: 'column',
  scrollSnapAlign: 'start',
  scrollSnapStop: 'always',
};
