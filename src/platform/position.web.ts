import type { Position } from './position';

// Browsers tell only pages of secure origins.
export const isPositionOn = async () => 'geolocation' in navigator && window.isSecureContext;

/** Browsers ask once. */
export const mustExplainPosition = async () => false;

const options = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 10_000 };

// Asked for once: a second fix, right after the first, can be long in coming.
export const findPosition = () =>
  new Promise<Position | undefined>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      (error) => (error.code === error.PERMISSION_DENIED ? resolve(undefined) : reject(error)),
      options,
    ),
  );
