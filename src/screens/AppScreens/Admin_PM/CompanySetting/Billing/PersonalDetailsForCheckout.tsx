import { type RouteProp, useRoute } from '@react-navigation/native';
import { Text } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { FormScroll } from '@/components/fields/FormScroll';
import { PhoneInput } from '@/components/fields/PhoneInput';
import { SelectField } from '@/components/fields/PickerFields';
import { TaskField, taskLook } from '@/components/fields/TaskField';
import { THREE_LINES } from '@/components/fields/TextField';
import { Screen } from '@/components/Screen';
import type { CheckoutDetails } from '@/domain/billing/types';
import { allCountrys } from '@/domain/company/countries';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { noPhone } from '@/services/phone';
import { type } from '@/theme';

type Typed = Omit<CheckoutDetails, 'contact' | 'country'>;

const MOST = 24;

/** Asks for the buyer's name, contact and billing address. */
export function PersonalDetailsForCheckout() {
  const { selectedPlan } = useRoute<RouteProp<StaffRoutes, 'PersonalDetailsForCheckout'>>().params;
  const navigation = useStaffNavigation();
  const kept = useKeptForm('checkout');
  const [typed, setTyped] = useKept<Typed>(kept, 'typed', { firstName: '', lastName: '', email: '', billingAddress: '', city: '', pinCode: '' });
  const [phone, setPhone] = useKept(kept, 'phone', noPhone);
  const [country, setCountry] = useKept<string | undefined>(kept, 'country', undefined);
  const field = (name: keyof Typed, label: string) => ({
    label,
    value: typed[name],
    maxLength: MOST,
    onChangeText: (text: string) => setTyped((before) => ({ ...before, [name]: text })),
  });
  return (
    <Screen title="Check out">
      <FormScroll>
        <Text accessibilityRole="header" style={type.heading}>
          Personal Details
        </Text>
        <TaskField {...field('firstName', 'First name')} />
        <TaskField {...field('lastName', 'Last name')} />
        <PhoneInput value={phone} onChange={setPhone} />
        <TaskField {...field('email', 'Email')} keyboardType="email-address" autoCapitalize="none" />
        <Text accessibilityRole="header" style={type.heading}>
          Billing Details
        </Text>
        <TaskField {...field('billingAddress', 'Billing Address')} multiline height={THREE_LINES} />
        <TaskField {...field('city', 'City')} />
        <SelectField {...taskLook} label="Country" rows={allCountrys} text={(name) => name} value={country} onPick={setCountry} />
        <TaskField {...field('pinCode', 'Pin Code')} />
      </FormScroll>
      <FormFoot
        label="Next"
        onPress={() =>
          navigation.navigate('CheckoutSummery', {
            selectedPlan,
            personalDetails: { ...typed, contact: phone.number, country: country ?? '' },
          })
        }
      />
    </Screen>
  );
}
