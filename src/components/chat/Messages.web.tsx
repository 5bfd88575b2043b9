import { type CSSProperties, startTransition, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { MessagesProps } from './Messages';

// The first render draws FIRST_BATCH messages. Whenever the messages above the visible ones fill less than SCREENS_AHEAD
// screens, NEXT_BATCH are added.
const FIRST_BATCH = 8;
const NEXT_BATCH = 30;
const SCREENS_AHEAD = 4;

/**
 * Lets the browser do the scrolling: in a `column-reverse` box it keeps the reader's place, and it scrolls more smoothly
 * than a virtual list. Messages are drawn when the reader comes near them, and stay in the page.
 */
export function Messages({ chatsArr, drawMessage, foot, sent, onNearTop }: MessagesProps) {
  const box = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState(FIRST_BATCH);
  const [oldestOfFirst] = useState(chatsArr.at(FIRST_BATCH - 1)?._id);
  const shown = chatsArr.slice(0, drawn).map((message, at) => (
    <div key={message._id} style={row}>
      {drawMessage(message, chatsArr[at - 1])}
    </div>
  ));

  // The messages of the first render are drawn in a layer of their own, so that the browser doesn't repaint them when it
  // adds older ones above.
  const latest = chatsArr.findIndex(({ _id }) => _id === oldestOfFirst) + 1 || shown.length;

  const drawMore = () => {
    if (!box.current) return;
    const { scrollHeight, scrollTop, clientHeight } = box.current;
    // In a `column-reverse` box `scrollTop` is 0 at the end and negative above it.
    if (scrollHeight - clientHeight + scrollTop > SCREENS_AHEAD * clientHeight) return;
    if (drawn < chatsArr.length) startTransition(() => setDrawn(drawn + NEXT_BATCH));
    else onNearTop();
  };
  const drawMoreIfNear = useEffectEvent(drawMore);
  useEffect(() => {
    const frame = requestAnimationFrame(() => drawMoreIfNear());
    return () => cancelAnimationFrame(frame);
  }, [drawn, chatsArr.length]);
  useEffect(() => {
    // Jump without an animation: a message that arrives during a smooth scroll would end it early.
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
