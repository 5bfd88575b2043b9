import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { useKeyboardOpen } from '@/platform/keyboard';
import { MapPanel } from '@/platform/map';
import type { Position } from '@/platform/position';
import { settings } from '@/platform/settings';
import { useLatest } from '@/services/loading';
import { findAddress, findPoint } from '@/services/places';
import { colors, radius, space, type } from '@/theme';
import { isNear, regionAround, START } from './place';
import { PlaceSearch } from './PlaceSearch';

type Props = {
  /** Heading above the addresses. Not needed if the surrounding page already shows one. */
  title?: string;
  address: string;
  /** The position at which the map starts. */
  place?: Position;
  /** Whether `place` is the position of `address`. If not, this component looks the address up. */
  placed?: boolean;
  /** Returns the position of an address, or undefined if it isn't found or another lookup has started since. */
  locate: (address: string) => Promise<Position | undefined>;
  /** Called when the user picks a suggested address. Only needed where the user may change the address. */
  onPick?: (address: string) => void;
  /** Called when the map has a new centre. */
  onCentre?: (centre: Position) => void;
  /**
   * Called when the user presses "Next". `shown` waits for a running lookup and returns the position on the map, or
   * undefined if the map only shows the default region.
   */
  onNext: (shown: () => Promise<Position | undefined>) => void;
  /** Disables "Next", for example while there is no address. */
  disabled?: boolean;
};

/** Shows an address on a map. The user can move the map or search for another address. */
export function LocationStep({ title, address, place, placed = false, locate, onPick, onCentre, onNext, disabled }: Props) {
  const [centre, setCentre] = useState(placed ? place : undefined);
  const [start, setStart] = useState(START);
  const [pinned, setPinned] = useState(address);
  const searching = useKeyboardOpen();
  const ask = useLatest();
  const move = useLatest();
  // The position to which the map moves. Known before the map renders it, because the user may press "Next" in between.
  const latest = useRef<Promise<Position | undefined>>(undefined);
  const shown = centre ?? place;
  const region = shown ? regionAround(shown) : start;

  const nameCentre = async (point: Position) => {
    const current = ask();
    const name = await findAddress(point);
    if (name && current()) setPinned(name);
  };
  const moveTo = (point: Position) => {
    setCentre(point);
    onCentre?.(point);
    void nameCentre(point);
  };
  const show = async (text: string) => {
    const unmoved = move();
    latest.current = locate(text);
    const point = await latest.current;
    if (point && unmoved()) moveTo(point);
  };
  const showDefault = async () => {
    const point = await findPoint(settings.maps.defaultAddress);
    if (point) setStart(regionAround(point));
  };

  const showFirstPlace = useEffectEvent(() => {
    if (place) void nameCentre(place);
    if (placed) return;
    if (address) void show(address);
    else if (!place) void showDefault();
  });
  useEffect(() => showFirstPlace(), []);

  return (
    <View style={styles.page}>
      <View style={styles.content}>
        {!searching && (
          <>
            {title && (
              <Text accessibilityRole="header" style={type.heading}>
                {title}
              </Text>
            )}
            <Address label="Selected Address : " text={address} />
            <Address label="Pinned Location : " text={pinned} />
          </>
        )}
        <PlaceSearch
          onPick={(found) => {
            // Cancels the pending lookup of the old centre's name, which would overwrite this address.
            ask();
            setPinned(found);
            onPick?.(found);
            void show(found);
          }}
        />
        <MapPanel
          region={region}
          style={styles.map}
          onRest={({ latitude, longitude }) => {
            const rested = { latitude, longitude };
            if (isNear(rested, region)) return;
            move();
            latest.current = Promise.resolve(rested);
            moveTo(rested);
          }}
        />
      </View>
      <FormFoot label="Next" disabled={disabled} onPress={() => onNext(async () => (await latest.current) ?? shown)} />
    </View>
  );
}

const Address = ({ label, text }: { label: string; text: string }) => (
  <Text numberOfLines={4} style={type.body}>
    {label}
    <Text style={styles.address}>{text}</Text>
  </Text>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flex: 1, gap: space.m, padding: space.l },
  address: { ...type.label, color: colors.text },
  map: { flex: 1, height: undefined, minHeight: 0, borderRadius: radius.card },
});
