import { useState } from 'react';
import { alertLater, SweetAlert } from '@/components/feedback/snackbar';
import { PhoneInput } from '@/components/fields/PhoneInput';
import { DateField } from '@/components/fields/PickerFields';
import { TextField } from '@/components/fields/TextField';
import { editUserDetails } from '@/domain/people/requests';
import { replaceStack } from '@/navigation/navigationRef';
import { useMoveOn } from '@/navigation/useMoveOn';
import { cityAutoComplete } from '@/platform/cityAutoComplete';
import { sameDayEverywhere } from '@/services/dates';
import { isCity, isValidNumber } from '@/services/inputChecks';
import { useAction } from '@/services/loading';
import { noPhone } from '@/services/phone';
import { logFailure } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { colors } from '@/theme';
import { OnboardingPage } from './components/OnboardingPage';
import { noteProgress } from './firstLogin';
import { useLoginNavigation, useLoginParams } from './navigation';
import { problemOf } from './personalDetails';
import { useTyped } from './typed';

export function PersonalDetailsOfOnboardUsers() {
  const navigation = useLoginNavigation();
  const moveOn = useMoveOn();
  const { userDetails } = useLoginParams<'PersonalDetailsOfOnboardUsers'>();
  const { _id, firstName = '', lastName = '', email = '', isSuperAdmin } = userDetails;
  const [city, setCity] = useTyped(_id, 'city', '');
  const [pinCode, setPinCode] = useTyped(_id, 'pinCode', '');
  const [born, setBorn] = useTyped<Date | undefined>(_id, 'born', undefined);
  const [phone, setPhone] = useTyped(_id, 'phone', noPhone);
  const [problem, setProblem] = useState<ReturnType<typeof problemOf>>();

  const [updatePersonalInfo, saving] = useAction(async () => {
    const found = problemOf(userDetails, phone);
    if (found === 'email') {
      alertLater(300, 'Please enter valid email !!!', 'error');
      return;
    }
    setProblem(found);
    if (found) return;
    const userId = signedInUserId() ?? userDetails._id;
    const dateOfBirth = sameDayEverywhere(born)?.toISOString() ?? '';
    const { error } = await editUserDetails(userId, {
      firstName,
      lastName,
      city,
      pinCode,
      dateOfBirth,
      phoneNumber: phone.number,
    });
    if (error) {
      logFailure('Personal details not saved', error);
      SweetAlert('Try again later!!!', 'error');
      return;
    }
    void noteProgress(userId, { isOnboardingDone: true });
    moveOn(() => {
      if (isSuperAdmin) navigation.navigate('CompanyDetailsOfOnboardUsers', { userDetails });
      else replaceStack('Admin_PMStack');
    });
  });

  const red = { color: colors.error, focused: colors.error };
  const nameOutline = problem === 'firstName' || problem === 'wrongPhone' ? red : undefined;
  return (
    <OnboardingPage title="Personal Details" next={{ label: 'NEXT', busy: saving, onPress: updatePersonalInfo }}>
      <TextField label="First Name" value={firstName} editable={false} outline={nameOutline} />
      <TextField label="Last Name" value={lastName} editable={false} />
      <TextField label="Enter Address" value={email} editable={false} />
      <TextField
        label="City"
        value={city}
        maxLength={32}
        onChangeText={(text) => isCity(text) && setCity(text)}
        autoComplete={cityAutoComplete}
      />
      <TextField
        label="Zip/Postal code."
        value={pinCode}
        maxLength={9}
        onChangeText={(text) => isValidNumber(text) && setPinCode(text)}
        keyboardType="number-pad"
        autoComplete="postal-code"
      />
      <DateField label="Date of Birth" value={born} format="D/MM/YYYY" max="today" onPick={setBorn} />
      <PhoneInput
        value={phone}
        error={problem === 'noPhone' || problem === 'wrongPhone'}
        onChange={(changed) => {
          setPhone(changed);
          setProblem(undefined);
        }}
      />
    </OnboardingPage>
  );
}
