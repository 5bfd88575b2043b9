'use dom';

import type { DOMProps } from 'expo/dom';
import { type LatLngBoundsLiteral, type Map, map as createMap, tileLayer } from 'leaflet';
import { useEffect, useEffectEvent, useRef } from 'react';
import { fillContainer } from './frame';
import type { Region } from './map';

type Props = {
  region: Region;
  tiles: string;
  credit: string;
  onRest: (region: Region) => Promise<void>;
  /** The props of the web view that shows this component on phones. */
  dom?: DOMProps;
};

// The part of the library's style sheet that this map needs. An import would add all of it to the app's first page.
const STYLE = `
.leaflet-container { overflow: hidden; touch-action: none; cursor: grab; -webkit-tap-highlight-color: transparent }
.leaflet-pane, .leaflet-layer, .leaflet-tile-container, .leaflet-tile { position: absolute; left: 0; top: 0 }
.leaflet-tile { visibility: hidden; max-width: none; user-select: none; -webkit-user-drag: none; mix-blend-mode: plus-lighter }
.leaflet-tile-loaded { visibility: inherit }
.leaflet-control-container { display: none }
.leaflet-zoom-animated { transform-origin: 0 0 }
.leaflet-zoom-anim .leaflet-zoom-animated { transition: transform 0.25s cubic-bezier(0, 0, 0.25, 1); will-change: transform }
.leaflet-zoom-anim .leaflet-tile, .leaflet-pan-anim .leaflet-tile { transition: none }
`;

const credits = { position: 'absolute', right: 0, bottom: 0, padding: '0 4px', font: '12px sans-serif', background: '#fffc' } as const;

const boundsOf = ({ latitude, longitude, latitudeDelta, longitudeDelta }: Region): LatLngBoundsLiteral => [
  [latitude - latitudeDelta / 2, longitude - longitudeDelta / 2],
  [latitude + latitudeDelta / 2, longitude + longitudeDelta / 2],
];

function regionOf(map: Map): Region {
  // Beyond the date line, the map counts on past 180 degrees.
  const { lat, lng } = map.getCenter().wrap();
  const bounds = map.getBounds();
  return {
    latitude: lat,
    longitude: lng,
    latitudeDelta: bounds.getNorth() - bounds.getSouth(),
    longitudeDelta: bounds.getEast() - bounds.getWest(),
  };
}

export default function MapFrame({ region, tiles, credit, onRest }: Props) {
  const place = useRef<HTMLDivElement>(null);
  const drawn = useRef<Map>(null);
  const { latitude, longitude } = region;
  /** The region that the map shows or is moving to. */
  const targetRegion = useRef(region);
  const resizing = useRef(false);
  const rest = useEffectEvent((map: Map) => {
    if (resizing.current) return;
    targetRegion.current = regionOf(map);
    void onRest(targetRegion.current);
  });
  // The map changes its size when the keyboard opens or closes, even while it is moving. It should still end at `targetRegion`.
  const resize = (map: Map) => {
    resizing.current = true;
    map.invalidateSize({ pan: false }).fitBounds(boundsOf(targetRegion.current), { animate: false });
    resizing.current = false;
  };

  useEffect(() => {
    if (!place.current) return undefined;
    const map = createMap(place.current, { zoomControl: false, attributionControl: false }).fitBounds(boundsOf(targetRegion.current));
    tileLayer(tiles, { maxZoom: 20 }).addTo(map);
    map.on('moveend', () => rest(map));
    drawn.current = map;
    const resized = new ResizeObserver(() => resize(map));
    resized.observe(place.current);
    return () => {
      resized.disconnect();
      map.remove();
    };
  }, [tiles]);

  const flyThere = useEffectEvent(() => {
    const map = drawn.current;
    // Don't move a map that already shows this place: the parent passes back the region that `onRest` has reported.
    if (!map || map.distance(map.getCenter(), [latitude, longitude]) <= 1) return;
    targetRegion.current = region;
    map.flyToBounds(boundsOf(region), { duration: 0.8 });
  });
  useEffect(() => flyThere(), [latitude, longitude]);

  return (
    <div style={{ ...fillContainer, isolation: 'isolate', background: '#f4f2ed' }}>
      <style>{STYLE}</style>
      <div ref={place} style={{ height: '100%' }} />
      {credit && <div style={credits}>{credit}</div>}
    </div>
  );
}
