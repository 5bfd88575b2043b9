import { notStored, SweetAlert } from '@/components/feedback/snackbar';
import { PhoneInput } from '@/components/fields/PhoneInput';
import { useForm } from '@/components/fields/form';
import { Needed } from '@/components/fields/Needed';
import { TextField } from '@/components/fields/TextField';
import { addCompany } from '@/domain/company/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { noPhone } from '@/services/phone';
import { useSaveId } from '@/services/saveId';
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
  const form = useForm();
  const saveId = useSaveId();
  const openTeam = () => navigation.navigate('AddOnboardUsersByAdmin', { userDetails });

  const [addCompanyDetails, saving] = useAction(async () => {
    if (!form.check()) return SweetAlert('Please Enter valid Details!!!', 'error');
    const company = { ...typed, zipCode: zipCodeOf(typed.zipCode), companyNumber: phone.number };
    const { error } = await addCompany({ userId: userDetails._id, ...company, isDefault: true }, saveId);
    if (error) return notStored('Company not added', error, 'Try again later!!!');
    moveOn(openTeam);
  });

  return (
    <OnboardingPage
      form={form}
      title="Company Details"
      skip={{ label: 'Skip', onPress: openTeam }}
      next={{ label: 'NEXT', busy: saving, onPress: addCompanyDetails }}
    >
      {fields.map(([name, label]) => (
        <TextField
          key={name}
          label={label}
          value={typed[name]}
          missing={typed[name] === ''}
          onChangeText={(text) => setTyped((before) => ({ ...before, [name]: text }))}
        />
      ))}
      <Needed label="Phone Number" missing={phone.number === ''}>
        <PhoneInput value={phone} onChange={setPhone} />
      </Needed>
    </OnboardingPage>
  );
}
