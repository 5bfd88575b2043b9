import type { Position } from './position';

// Browsers tell only pages of secure origins.
export const isPositionOn = async () => 'geolocation' in navigator && window.isSecureContext;

// The permission and the position are asked for one after the other; one fix answers both.
const options = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 10_000 };

const locate = () =>
  new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, options),
  );

/** Browsers ask once. */
export const mustExplainPosition = async () => false;

/** A browser asks only when the position is read. */
export const askForPosition = () =>
  locate().then(
    () => true,
    ({ code, PERMISSION_DENIED }: GeolocationPositionError) => code !== PERMISSION_DENIED,
  );

export async function getPosition(): Promise<Position> {
  const { latitude, longitude } = (await locate()).coords;
  return { latitude, longitude };
}
