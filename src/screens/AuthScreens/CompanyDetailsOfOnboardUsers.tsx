import { SweetAlert } from '@/components/feedback/snackbar';
import { PhoneInput } from '@/components/fields/PhoneInput';
import { TextField } from '@/components/fields/TextField';
import { addCompany } from '@/domain/people/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { noPhone } from '@/services/phone';
import { logFailure } from '@/services/requests';
import { OnboardingPage } from './components/OnboardingPage';
import { useLoginNavigation, useLoginParams } from './navigation';
import { zipCodeOf } from './personalDetails';
import { useTyped } from './typed';

const fields = [
  ['companyName', 'Company Name'],
  ['companyEmail', 'Email'],
  ['permanentAddress', 'Permanent Address'],
  ['city', 'City'],
  ['zipCode', 'Zip/Postal code.'],
  ['gstNumber', 'GST/VAT'],
] as const;

const empty = { companyName: '', companyEmail: '', permanentAddress: '', city: '', zipCode: '', gstNumber: '' };

export function CompanyDetailsOfOnboardUsers() {
  const navigation = useLoginNavigation();
  const moveOn = useMoveOn();
  const { userDetails } = useLoginParams<'CompanyDetailsOfOnboardUsers'>();
  const [typed, setTyped] = useTyped(userDetails._id, 'company', empty);
  const [phone, setPhone] = useTyped(userDetails._id, 'companyPhone', noPhone);
  const openTeam = () => navigation.navigate('AddOnboardUsersByAdmin', { userDetails });

  const [addCompanyDetails, saving] = useAction(async () => {
    if ([...Object.values(typed), phone.number].includes('')) return SweetAlert('Please Enter valid Details!!!', 'error');
    const { error } = await addCompany({
      userId: userDetails._id,
      ...typed,
      zipCode: zipCodeOf(typed.zipCode),
      companyNumber: phone.number,
      isDefault: true,
    });
    if (error) {
      logFailure('Company not added', error);
      SweetAlert('Try again later!!!', 'error');
    } else moveOn(openTeam);
  });

  return (
    <OnboardingPage
      title="Company Details"
      skip={{ label: 'Skip', onPress: openTeam }}
      next={{ label: 'NEXT', busy: saving, onPress: addCompanyDetails }}
    >
      {fields.map(([name, label]) => (
        <TextField
          key={name}
          label={label}
          value={typed[name]}
          onChangeText={(text) => setTyped((before) => ({ ...before, [name]: text }))}
        />
      ))}
      <PhoneInput value={phone} onChange={setPhone} />
    </OnboardingPage>
  );
}
