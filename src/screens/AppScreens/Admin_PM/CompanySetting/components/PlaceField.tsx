import { useState } from 'react';
import { Pressable, View } from 'react-native';
import { useMissingMark } from '@/components/fields/form';
import { TaskField } from '@/components/fields/TaskField';
import type { Place } from '@/domain/company/forms';
import { SelectCompanyLocationModal } from './SelectCompanyLocationModal';

type Props<Details extends Place> = {
  details: Details;
  setDetails: (change: (before: Details) => Details) => void;
  /** Whether the map opens at the location that `details` has. */
  opensAtLocation?: boolean;
  editable?: boolean;
};

/** Shows an address, which the user picks on a map. */
export function PlaceField<Details extends Place>({ details, setDetails, opensAtLocation = true, editable = true }: Props<Details>) {
  const [picking, setPicking] = useState(false);
  const { location } = details;
  // Called here because the field below mounts anew when `editable` changes, and would lose its mark.
  const { place, marked } = useMissingMark('Location', !location);
  const field = { label: 'Location', value: location, error: marked };
  if (!editable) {
    return (
      <View ref={place}>
        <TaskField {...field} editable={false} />
      </View>
    );
  }
  return (
    <View ref={place}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={location ? `Location: ${location}` : 'Location'}
        onPress={() => setPicking(true)}
      >
        <TaskField {...field} inButton icon="crosshairs-gps" />
      </Pressable>
      <SelectCompanyLocationModal
        isSelectCompanyLocationModalVisible={picking}
        setIsSelectCompanyLocationModalVisible={setPicking}
        setLocationDetails={setDetails}
        isEditingLocation={opensAtLocation}
        locationDetails={details}
      />
    </View>
  );
}
