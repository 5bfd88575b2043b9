import { type RouteProp, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { Screen } from '@/components/Screen';
import { priceOf } from '@/domain/billing/rules';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { card, colors, space, type } from '@/theme';
import { SecurelyPayUsing } from './components/SecurelyPayUsing';

/** Shows the price of the chosen storage, with its tax. */
export function CheckoutSummery() {
  const { selectedPlan } = useRoute<RouteProp<StaffRoutes, 'CheckoutSummery'>>().params;
  const navigation = useStaffNavigation();
  const { subTotal, tax, total } = priceOf(selectedPlan);
  return (
    <Screen title="Check out">
      <ScrollView contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" style={type.title}>
          Summary
        </Text>
        <View style={[styles.card, styles.row]}>
          <Text style={type.heading}>{`${selectedPlan.storage}GB Data`}</Text>
          <Button kind="text" label="Change Plan" onPress={() => navigation.navigate('AllPayments', undefined, { pop: true })} />
        </View>
        <View style={styles.card}>
          <Line label="Sub Total" value={subTotal} />
          <Line label="GST (18%)" value={tax} />
          <View style={styles.line} />
          <Line label="Total BOQ Value :" value={total} strong />
        </View>
        <SecurelyPayUsing />
      </ScrollView>
      {/* The button does nothing yet: no payment service is connected. */}
      <FormFoot label={`Pay  ${total}`} onPress={() => {}} />
    </Screen>
  );
}

const Line = ({ label, value, strong = false }: { label: string; value: string; strong?: boolean }) => (
  <View style={styles.row}>
    <Text style={strong ? type.heading : type.body}>{label}</Text>
    <Text style={strong ? type.heading : type.body}>{value}</Text>
  </View>
);

const styles = StyleSheet.create({
  content: { gap: space.l, padding: space.l },
  card: { gap: space.s, padding: space.m, ...card },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  line: { height: 1, backgroundColor: colors.line },
});
