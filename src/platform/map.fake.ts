import type { MapPanelProps, Region } from './map';

export type { MapPanelProps, Region } from './map';

/** The region that the map shows, and a function by which tests drag the map. */
export const shownMap: { region?: Region; dragTo?: (region: Region) => void } = {};

export function MapPanel({ region, onRest }: MapPanelProps) {
  shownMap.region = region;
  shownMap.dragTo = onRest;
  return null;
}
