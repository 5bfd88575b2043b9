import type { Region } from '@/platform/map';
import type { Position } from '@/platform/position';

/** The default region of a map that has no position yet. It belongs to no project or firm. */
export const START: Region = { latitude: 28.6328, longitude: 77.2197, latitudeDelta: 0.003, longitudeDelta: 0.003 };

export const regionAround = ({ latitude, longitude }: Position): Region => ({
  latitude,
  longitude,
  latitudeDelta: 0.005,
  longitudeDelta: 0.005,
});

// About five metres: a map reports its own centre no more precisely.
const NEAR = 0.00005;

export const isNear = (a: Position, b: Position) =>
  Math.max(Math.abs(a.latitude - b.latitude), Math.abs(a.longitude - b.longitude)) < NEAR;

/** A position and its address. With `byHand` the address wasn't found: the user has shown the place on the map. */
export type FoundPlace = Position & { address: string; byHand?: boolean };

/** Returns the position found for `address`, or undefined if the address has changed since. */
export const pointFor = (address: string, found: FoundPlace | undefined): Position | undefined =>
  found?.address === address ? { latitude: found.latitude, longitude: found.longitude } : undefined;
