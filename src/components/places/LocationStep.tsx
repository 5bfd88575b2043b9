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
import { START, around, isNear } from './place';
import { PlaceSearch } from './PlaceSearch';

type Props = {
  /** Stands over the addresses, unless what holds the step says it. */
  title?: string;
  address: string;
  /** The address's own place, from which the map starts. */
  place?: Position;
  /** That place belongs to the address, which needn't be looked up. */
  placed?: boolean;
  /** Looks an address up; gives nothing when it isn't found, or when another was asked for since. */
  locate: (address: string) => Promise<Position | undefined>;
  /** A suggestion was picked: it is the address from now on, where the address can change here. */
  onPick?: (address: string) => void;
  /** The map has a new centre. */
  onCentre?: (centre: Position) => void;
  /**
   * `shown` gives what the map shows, once an address that is being looked up is found or not; nothing
   * where the map only stands somewhere.
   */
  onNext: (shown: () => Promise<Position | undefined>) => void;
  /** There is nothing to go on with yet. */
  disabled?: boolean;
};

/** Shows an address on the map, which the user can move or lead to another place. */
export function LocationStep({ title, address, place, placed = false, locate, onPick, onCentre, onNext, disabled }: Props) {
  const [centre, setCentre] = useState(placed ? place : undefined);
  const [start, setStart] = useState(START);
  const [pinned, setPinned] = useState(address);
  const searching = useKeyboardOpen();
  const ask = useLatest();
  const move = useLatest();
  // Where the map goes, ahead of its drawing: "Next" may be pressed in between.
  const latest = useRef<Promise<Position | undefined>>(undefined);
  const shown = centre ?? place;
  const region = shown ? around(shown) : start;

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
    if (point) setStart(around(point));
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
            // The name of the centre before it would come too late.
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
