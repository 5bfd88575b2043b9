import type { Position } from './position';

// Pages that come over plain http are refused like those that the user doesn't trust.
export const isPositionOn = async () => 'geolocation' in navigator;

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
