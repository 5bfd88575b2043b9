import type { guardDoubleTaps as guardOnPhones } from './doubleTap';

// Browsers count the taps themselves: `event.detail` is their number.
export const guardDoubleTaps: typeof guardOnPhones = (scene) => {
  let first = { scene: '', target: document.body as Element };
  const onClick = (event: MouseEvent) => {
    if (event.detail <= 1) first = { scene: scene(), target: event.target as Element };
    else if (scene() !== first.scene || !first.target.isConnected) {
      event.stopPropagation();
      event.preventDefault();
    }
  };
  document.addEventListener('click', onClick, true);
  return {};
};
