const listeners: (() => boolean)[] = [];

export const device = { closed: false };

/** Presses the back key; the latest listener is asked first. */
export const pressBackKey = () => listeners.toReversed().some((listener) => listener());

export function listenToBackKey(onPress: () => boolean): () => void {
  listeners.push(onPress);
  return () => {
    const at = listeners.indexOf(onPress);
    if (at >= 0) listeners.splice(at, 1);
  };
}

export function closeApp() {
  device.closed = true;
}
