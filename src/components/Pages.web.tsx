import { type ComponentProps, type CSSProperties, useLayoutEffect, useRef } from 'react';
import type { Pages as NativePages } from './Pages';

/** The browser scrolls from page to page by itself. */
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
        // A hidden one has no width.
        if (Number.isNaN(next) || next === inSight.current) return;
        inSight.current = next;
        onChange(next);
      }}
    >
      {pages.map(({ key, content }, index) => (
        // What can't be seen is out of reach for the keyboard.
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
