import { View } from 'react-native';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { MenuEntry, menuStyle } from './components/MenuEntry';

/** A menu that leads to the subscription and its invoices. */
export function BillingAndPayment() {
  const navigation = useStaffNavigation();
  return (
    <View style={menuStyle}>
      <MenuEntry icon="credit-card-outline" label="Billing & Payment" onPress={() => navigation.navigate('AllPayments')} />
      <MenuEntry icon="file-document-outline" label="Invoices" onPress={() => navigation.navigate('AllInvoice')} />
    </View>
  );
}
