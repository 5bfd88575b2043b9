import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { alertLater, notStoredOrConflict } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Screen } from '@/components/Screen';
import { faultIn, locationRules, neededInLocation, newLocation, withNumbers, withTexts } from '@/domain/company/forms';
import { notifyLocationSaved } from '@/domain/company/notices';
import { addCompanyLocation, editCompanyLocation } from '@/domain/company/requests';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { DetailFields } from './components/DetailFields';
import { PlaceField } from './components/PlaceField';

/** Adds a place of work to the firm, or edits `locationToEdit`. */
export function AddOrEditLocation() {
  const { companyId, isEditingLocation, locationToEdit } = useRoute<RouteProp<StaffRoutes, 'AddOrEditLocation'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const form = useForm();
  const [isSaved, setSaved] = useState(false);
  const kept = useKeptForm(`place ${locationToEdit?._id ?? ''}`, isSaved);
  const saveId = useKeptSaveId(kept);
  // The place as the form opened with it: what colleagues change in it meanwhile stays.
  const [opened] = useKept(kept, 'opened', locationToEdit);
  const userId = useSignedInUserId();
  const [start] = useState(() => (locationToEdit ? withNumbers(locationToEdit) : newLocation(userId, new Date().toISOString())));
  const [locationDetails, setLocationDetails] = useKept(kept, 'locationDetails', start);

  const [save, saving] = useAction(async () => {
    const fault = faultIn(locationDetails, neededInLocation);
    if (fault) {
      form.check();
      return void alertLater(1000, fault, 'error');
    }
    const location = withTexts(locationDetails);
    const { error } = opened
      ? await editCompanyLocation(companyId, opened, location)
      : await addCompanyLocation(companyId, location, saveId);
    if (error) return notStoredOrConflict('Error while saving a company location : ', error);
    setSaved(true);
    void notifyLocationSaved(!isEditingLocation);
    moveOn(() => navigation.goBack());
  });
  const leave = useLeaving(locationDetails !== start && !isSaved, { sending: saving });

  const fields = {
    rules: locationRules(locationDetails),
    details: locationDetails,
    needed: neededInLocation,
    onChange: (changes: Partial<typeof locationDetails>) => setLocationDetails((before) => ({ ...before, ...changes })),
  };
  return (
    <Screen
      oneLine
      title={locationToEdit?.locationName ?? 'Add Location'}
      onBack={leave}
      right={<Button kind="text" label="Save" busy={saving} disabled={isSaved} onPress={() => void save()} />}
    >
      <FormScroll form={form}>
        <DetailFields {...fields} names={['locationName', 'companyAddress']} />
        <PlaceField details={locationDetails} setDetails={setLocationDetails} opensAtLocation={isEditingLocation} />
        <DetailFields {...fields} names={['city', 'pincode', 'gstNo', 'billingAddress', 'billingCity', 'billingPincode']} />
      </FormScroll>
    </Screen>
  );
}
