import type { Position } from './position';

// This is also true for pages over plain http. There the browser refuses the position as if the user had refused it.
export const isPositionOn = async () => 'geolocation' in navigator;

/** Browsers never ask a second time. */
export const mustExplainPosition = async () => false;

const options = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 10_000 };

// One call both asks for the permission and returns the position: a second position right after the first can take long.
export const findPosition = () =>
  new Promise<Position | undefined>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      (error) => (error.code === error.PERMISSION_DENIED ? resolve(undefined) : reject(error)),
      options,
    ),
  );
