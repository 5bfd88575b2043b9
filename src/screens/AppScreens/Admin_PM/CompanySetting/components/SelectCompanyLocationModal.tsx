import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Notice } from '@/components/Notice';
import { FullPage } from '@/components/overlay/FullPage';
import { LocationStep } from '@/components/places/LocationStep';
import type { Place } from '@/domain/company/forms';
import { useMoveOn } from '@/navigation/useMoveOn';
import type { Position } from '@/platform/position';
import { useAction, useLatest } from '@/services/loading';
import { findPoint } from '@/services/places';
import { colors, space, type } from '@/theme';

type Props<Details extends Place> = {
  isSelectCompanyLocationModalVisible: boolean;
  setIsSelectCompanyLocationModalVisible: (visible: boolean) => void;
  setLocationDetails: (change: (before: Details) => Details) => void;
  /** Whether the map opens at the location that `locationDetails` has. */
  isEditingLocation: boolean;
  locationDetails: Details;
};

type Chosen = { address: string; point?: Position };

const placeIn = ({ location, latitude, longitude }: Place): Chosen | undefined =>
  location && latitude && longitude ? { address: location, point: { latitude, longitude } } : undefined;

/** Lets the user find an address and set its pin on the map. The choice is still there at the next opening. */
export function SelectCompanyLocationModal<Details extends Place>(props: Props<Details>) {
  const { isSelectCompanyLocationModalVisible, setIsSelectCompanyLocationModalVisible, setLocationDetails } = props;
  const { location, latitude, longitude } = props.locationDetails;
  const given = props.isEditingLocation ? placeIn(props.locationDetails) : undefined;
  const source = [location, latitude, longitude].join('\n');
  const [read, setRead] = useState(source);
  const [chosen, setChosen] = useState<Chosen>(given ?? { address: '' });
  if (read !== source) {
    setRead(source);
    if (given) setChosen(given);
  }
  const close = () => setIsSelectCompanyLocationModalVisible(false);
  return (
    <FullPage visible={isSelectCompanyLocationModalVisible} onDismiss={close}>
      <Picker
        chosen={chosen}
        onChoose={(changes) => setChosen((before) => ({ ...before, ...changes }))}
        onClose={close}
        onDone={(place) => {
          setLocationDetails((before) => ({ ...before, ...place }));
          close();
        }}
      />
    </FullPage>
  );
}

type PickerProps = {
  chosen: Chosen;
  onChoose: (changes: Partial<Chosen>) => void;
  onClose: () => void;
  onDone: (place: Place) => void;
};

function Picker({ chosen: { address, point }, onChoose, onClose, onDone }: PickerProps) {
  const moveOn = useMoveOn();
  const ask = useLatest();
  /** Whether the map service doesn't know the address. */
  const [isUnknown, setUnknown] = useState(false);

  const locate = async (wanted: string) => {
    const current = ask();
    const found = await findPoint(wanted);
    if (current()) setUnknown(!found);
    return found;
  };
  const [buttonPress] = useAction(async (shown: () => Promise<Position | undefined>) => {
    const pin = await shown();
    if (pin?.latitude && pin.longitude) moveOn(() => onDone({ location: address, ...pin }));
  });

  return (
    <View style={styles.page}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={type.title}>
          Select Location
        </Text>
        <IconButton icon="close" label="Close" onPress={onClose} />
      </View>
      {isUnknown && <Notice text="The map doesn’t know this address. Move the map until the pin stands at its place." />}
      <LocationStep
        address={address}
        place={point}
        placed={point !== undefined}
        locate={locate}
        onPick={(picked) => onChoose({ address: picked })}
        onCentre={(centre) => {
          setUnknown(false);
          onChoose({ point: centre });
        }}
        onNext={(shown) => void buttonPress(shown)}
        disabled={address === ''}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 56,
    paddingLeft: space.l,
    paddingRight: space.xs,
  },
});
