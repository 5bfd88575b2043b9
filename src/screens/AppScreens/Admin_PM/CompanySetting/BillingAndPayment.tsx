import { View } from 'react-native';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { MenuEntry, menuStyle } from './components/MenuEntry';

/** The way to what the firm pays for the app. */
export function BillingAndPayment() {
  const navigation = useStaffNavigation();
  return (
    <View style={menuStyle}>
      <MenuEntry icon="credit-card-outline" label="Billing & Payment" onPress={() => navigation.navigate('AllPayments')} />
      <MenuEntry icon="file-document-outline" label="Invoices" onPress={() => navigation.navigate('AllInvoice')} />
    </View>
  );
}
