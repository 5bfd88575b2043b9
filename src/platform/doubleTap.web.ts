import type { guardDoubleTaps as guardOnPhones } from './doubleTap';

const SOON = 300;
const NEAR = 24;

export const guardDoubleTaps: typeof guardOnPhones = (scene) => {
  let first = { scene: '', target: document.body as Element, text: '' };
  let last = { timeStamp: -SOON, clientX: 0, clientY: 0 };
  // Browsers count the clicks of a mouse in `event.detail`. For taps, those on phones always say 1.
  const isAgain = ({ detail, pointerType, timeStamp, clientX, clientY }: PointerEvent) => {
    const isTap = detail === 1 && pointerType !== 'mouse';
    return detail > 1 || (isTap && timeStamp - last.timeStamp < SOON && Math.hypot(clientX - last.clientX, clientY - last.clientY) < NEAR);
  };
  const onClick = (event: PointerEvent) => {
    const target = event.target as Element;
    if (!isAgain(event)) first = { scene: scene(), target, text: target.textContent };
    else if (scene() !== first.scene || !first.target.isConnected || first.target.textContent !== first.text) {
      event.stopPropagation();
      event.preventDefault();
    }
    last = event;
  };
  document.addEventListener('click', onClick, true);
  return {};
};
