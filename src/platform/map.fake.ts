import type { MapPanelProps, Region } from './map';

export type { MapPanelProps, Region } from './map';

/** The map on the screen: where it was told to be, and a way to drag it. */
export const shownMap: { region?: Region; dragTo?: (region: Region) => void } = {};

export function MapPanel({ region, onRest }: MapPanelProps) {
  shownMap.region = region;
  shownMap.dragTo = onRest;
  return null;
}
