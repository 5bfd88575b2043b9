import { useState } from 'react';
import { Pressable } from 'react-native';
import { TaskField } from '@/components/fields/TaskField';
import type { Place } from '@/domain/company/forms';
import { SelectCompanyLocationModal } from './SelectCompanyLocationModal';

type Props<Details extends Place> = {
  details: Details;
  setDetails: (change: (before: Details) => Details) => void;
  /** The map starts from the place that the details have. */
  startsThere?: boolean;
  editable?: boolean;
};

/** Shows an address, which is picked on a map. */
export function PlaceField<Details extends Place>({ details, setDetails, startsThere = true, editable = true }: Props<Details>) {
  const [picking, setPicking] = useState(false);
  const { location } = details;
  if (!editable) return <TaskField label="Location" value={location} editable={false} />;
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={location ? `Location: ${location}` : 'Location'}
        onPress={() => setPicking(true)}
      >
        <TaskField inButton label="Location" value={location} missing={!location} icon="crosshairs-gps" />
      </Pressable>
      <SelectCompanyLocationModal
        isSelectCompanyLocationModalVisible={picking}
        setIsSelectCompanyLocationModalVisible={setPicking}
        setLocationDetails={setDetails}
        isEditingLocation={startsThere}
        locationDetails={details}
      />
    </>
  );
}
