import type { guardDoubleTaps as guardOnPhones } from './doubleTap';
import { hitOf, isChanged, isDoubleTap } from './taps';

export const guardDoubleTaps: typeof guardOnPhones = (scene) => {
  let first = { scene: '', hit: hitOf(document.body) };
  let last = { x: 0, y: 0, time: -Infinity };
  const onClick = (event: PointerEvent) => {
    const tap = { x: event.clientX, y: event.clientY, time: event.timeStamp };
    // Browsers count the clicks of a mouse in `event.detail`. For taps, those on phones always say 1.
    const isTap = event.detail === 1 && event.pointerType !== 'mouse';
    if (event.detail <= 1 && !(isTap && isDoubleTap(last, tap))) first = { scene: scene(), hit: hitOf(event.target as Element) };
    else if (scene() !== first.scene || isChanged(first.hit)) {
      event.stopPropagation();
      event.preventDefault();
    }
    last = tap;
  };
  document.addEventListener('click', onClick, true);
  return {};
};
