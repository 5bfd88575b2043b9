import { Suspense, lazy } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { colors } from '@/theme';
import { settings } from './settings';

/** A part of the map: its centre, and how many degrees it spans. */
export type Region = { latitude: number; longitude: number; latitudeDelta: number; longitudeDelta: number };

export type MapPanelProps = {
  /** The map moves to a new centre by itself. */
  region: Region;
  /** The map has come to rest after a move, the user's or its own; its marker stands at the centre. */
  onRest: (region: Region) => void;
  style?: StyleProp<ViewStyle>;
};

const MapFrame = lazy(() => import('./mapFrame'));

const tiles = settings.maps.tiles || `${settings.serverAddress}/outside/tiles/{z}/{x}/{y}`;

export function MapPanel({ region, onRest, style }: MapPanelProps) {
  return (
    <View accessibilityLabel="Map" style={[styles.panel, style]}>
      <Suspense fallback={null}>
        <MapFrame
          region={region}
          tiles={tiles}
          credit={settings.maps.credit}
          onRest={async (rested) => onRest(rested)}
          dom={{ scrollEnabled: false, style: styles.fill }}
        />
      </Suspense>
      <View style={styles.marker}>
        <Icon name="map-marker" size={MARKER} color={colors.error} />
      </View>
    </View>
  );
}

const MARKER = 44;

const styles = StyleSheet.create({
  panel: { height: 300, overflow: 'hidden', backgroundColor: '#f4f2ed' },
  fill: { flex: 1 },
  // Its point, a little above the picture's end, is at the centre.
  marker: { position: 'absolute', top: '50%', left: '50%', marginTop: 4 - MARKER, marginLeft: -MARKER / 2, pointerEvents: 'none' },
});
