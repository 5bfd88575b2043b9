import { type CSSProperties, startTransition, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { MessagesProps } from './Messages';

// Drawn for the first picture, right after it, and whenever less than so many screens are left above.
const FIRST = 8;
const MORE = 30;
const SCREENS = 4;

/**
 * The browser keeps the place by itself in a box that begins at its end: no virtual list scrolls as smoothly there.
 * Rows are drawn as somebody comes near them, and stay.
 */
export function Messages({ chatsArr, drawMessage, foot, sent, onNearTop }: MessagesProps) {
  const box = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState(FIRST);
  const [oldestOfFirst] = useState(chatsArr.at(FIRST - 1)?._id);
  const shown = chatsArr.slice(0, drawn).map((message, at) => (
    <div key={message._id} style={row}>
      {drawMessage(message, chatsArr[at - 1])}
    </div>
  ));

  // What was drawn first is a layer of its own: the browser doesn't paint it again for what comes above it.
  const latest = chatsArr.findIndex(({ _id }) => _id === oldestOfFirst) + 1 || shown.length;

  const drawMore = () => {
    if (!box.current) return;
    const { scrollHeight, scrollTop, clientHeight } = box.current;
    // From the end upwards the place counts below zero.
    if (scrollHeight - clientHeight + scrollTop > SCREENS * clientHeight) return;
    if (drawn < chatsArr.length) startTransition(() => setDrawn(drawn + MORE));
    else onNearTop();
  };
  const drawMoreIfNear = useEffectEvent(drawMore);
  useEffect(() => {
    const frame = requestAnimationFrame(() => drawMoreIfNear());
    return () => cancelAnimationFrame(frame);
  }, [drawn, chatsArr.length]);
  useEffect(() => {
    // At once: what arrives during a smooth way down would end it early.
    if (sent) box.current?.scrollTo({ top: 0 });
  }, [sent]);

  return (
    <div ref={box} style={area} onScroll={drawMore}>
      <div style={column}>
        {shown.slice(latest).toReversed()}
        <div style={layer}>{shown.slice(0, latest).toReversed()}</div>
        {foot}
      </div>
    </div>
  );
}

const area: CSSProperties = {
  flex: 1,
  minHeight: 0,
  display: 'flex',
  flexDirection: 'column-reverse',
  overflowY: 'auto',
  overscrollBehaviorY: 'contain',
};
const row: CSSProperties = { display: 'flex', flexDirection: 'column' };
const layer: CSSProperties = { ...row, willChange: 'transform' };
const column: CSSProperties = { ...row, padding: '0 17px 20px' };
