import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { lazyScreen } from '@/navigation/lazyScreen';
import { colors } from '@/theme';
import { settings } from './settings';

/** A part of the map: its centre, and how many degrees it spans. */
export type Region = { latitude: number; longitude: number; latitudeDelta: number; longitudeDelta: number };

export type MapPanelProps = {
  /** The region to show. If its centre changes, the map moves there. */
  region: Region;
  /** Called with the new region when the map has stopped, whoever moved it. The marker is at its centre. */
  onRest: (region: Region) => void;
  style?: StyleProp<ViewStyle>;
};

// If this code can't be loaded, "Try again" shows in the panel: the form around it stays.
const MarkedMap = lazyScreen(async () => {
  const { default: MapFrame } = await import('./mapFrame');
  return (props: ComponentProps<typeof MapFrame>) => (
    <>
      <MapFrame {...props} />
      <View style={styles.marker}>
        <Icon name="map-marker" size={MARKER} color={colors.error} />
      </View>
    </>
  );
});

const tiles = settings.maps.tiles || `${settings.serverAddress}/outside/tiles/{z}/{x}/{y}`;

export function MapPanel({ region, onRest, style }: MapPanelProps) {
  return (
    <View role="group" accessibilityLabel="Map" style={[styles.panel, style]}>
      <MarkedMap
        region={region}
        tiles={tiles}
        credit={settings.maps.credit}
        onRest={async (rested) => onRest(rested)}
        dom={{ scrollEnabled: false, style: styles.fill }}
      />
    </View>
  );
}

const MARKER = 44;

const styles = StyleSheet.create({
  panel: { height: 300, overflow: 'hidden', backgroundColor: '#f4f2ed' },
  fill: { flex: 1 },
  // Places the marker's tip at the centre of the map. The tip is 4 pixels above the lower edge of the icon.
  marker: { position: 'absolute', top: '50%', left: '50%', marginTop: 4 - MARKER, marginLeft: -MARKER / 2, pointerEvents: 'none' },
});
