import type { Region } from '@/platform/map';
import type { Position } from '@/platform/position';

/** Where a map stands that has nothing to show yet: nobody's place. */
export const START: Region = { latitude: 28.6328, longitude: 77.2197, latitudeDelta: 0.003, longitudeDelta: 0.003 };

export const around = ({ latitude, longitude }: Position): Region => ({
  latitude,
  longitude,
  latitudeDelta: 0.005,
  longitudeDelta: 0.005,
});

// Some five metres: a map reports its own place no more exactly.
const NEAR = 0.00005;

export const isNear = (a: Position, b: Position) =>
  Math.max(Math.abs(a.latitude - b.latitude), Math.abs(a.longitude - b.longitude)) < NEAR;

/** A point and the address that it was found for. */
export type FoundPlace = Position & { address: string };

/** The project's point, which a later address doesn't inherit. */
export const pointFor = (address: string, found: FoundPlace | undefined): Position | undefined =>
  found?.address === address ? { latitude: found.latitude, longitude: found.longitude } : undefined;
