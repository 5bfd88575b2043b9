import { type RouteProp, useRoute } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { HtmlView } from '@/components/html/HtmlView';
import { NotLoaded } from '@/components/lists/ListStates';
import { Screen } from '@/components/Screen';
import { TopTabs } from '@/components/TopTabs';
import type { Amount } from '@/domain/money/decimal';
import { getOrder, getVendor } from '@/domain/orders/requests';
import { isPriceHidden } from '@/domain/orders/rules';
import type { PaymentTerms, PurchaseOrderRecord, Terms, Vendor } from '@/domain/orders/types';
import type { StaffRoutes } from '@/navigation/routes';
import { currencyFormat } from '@/services/inputChecks';
import { type Loaded, recordWith, useLoaded } from '@/services/loading';
import { card, colors, space, type } from '@/theme';
import { useWithAccess } from './useWithAccess';

/** Shows the terms that a vendor sets for all orders. */
export function TermsandPay() {
  const { vendorId, screen, compDetails } = useRoute<RouteProp<StaffRoutes, 'T&C'>>().params;
  const vendor = useLoaded(vendorId, () => getVendor(vendorId), recordWith<Vendor>('_id'));
  const { termsConditions, paymentTerms } = vendor.data ?? {};
  return (
    <TwoTabs
      screen={screen}
      loaded={vendor}
      terms={termsConditions}
      text={termsConditions?.text ? <HtmlView html={termsConditions.text} style={styles.text} linkColor={colors.success} /> : null}
      paymentTerms={paymentTerms}
      firstColumn="S.No."
      amount={(amount) => `${compDetails?.currencySymbol ?? ''} ${currencyFormat(amount) ?? ''}`}
    />
  );
}

/** Shows the terms of one purchase order. */
export function POTermsandPay() {
  const { poId, screen, compDetails } = useRoute<RouteProp<StaffRoutes, 'PO_TnP'>>().params;
  const { loaded: order, access } = useWithAccess(poId, () => getOrder(poId), recordWith<PurchaseOrderRecord>('_id'));
  const { termsCondition, paymentTerms } = order.data ?? {};
  return (
    <TwoTabs
      screen={screen}
      loaded={order}
      terms={termsCondition}
      text={<Text style={styles.text}>{termsCondition?.text}</Text>}
      paymentTerms={paymentTerms}
      firstColumn="S.no"
      amount={(amount) => (isPriceHidden(access) ? '-' : `${compDetails?.currencySymbol ?? ''} ${amount ?? ''}`)}
    />
  );
}

type Props = {
  /** The tab that opens first: "t&c" or "payment". */
  screen: string;
  loaded: Pick<Loaded<unknown>, 'data' | 'failed' | 'reload'>;
  terms: Terms | undefined;
  text: ReactNode;
  paymentTerms: PaymentTerms | undefined;
  firstColumn: string;
  amount: (amount: Amount) => string;
};

function TwoTabs({ screen, loaded, terms, text, paymentTerms, firstColumn, amount }: Props) {
  const rows = paymentTerms?.templateItems ?? [];
  const drawTerms = () => (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.card}>
        <Text style={type.heading}>{terms?.name}</Text>
        {text}
      </View>
    </ScrollView>
  );
  const drawPayments = () => (
    <>
      <Row head cells={[firstColumn, 'Particular', 'Amount', 'Margin']} />
      <ScrollView>
        {rows.map((row) => (
          <Row key={String(row.sNo)} cells={[`${row.sNo}.`, row.particular, amount(row.amount), String(row.margin)]} />
        ))}
      </ScrollView>
    </>
  );
  return (
    <Screen title="Purchase Order">
      {loaded.data ? (
        <TopTabs
          initial={screen}
          tabs={[
            { name: 't&c', label: 'T&C', draw: drawTerms },
            { name: 'payment', label: 'Payment Terms', draw: drawPayments },
          ]}
        />
      ) : (
        <NotLoaded of={loaded} />
      )}
    </Screen>
  );
}

const Row = ({ cells, head = false }: { cells: string[]; head?: boolean }) => (
  <View style={[styles.row, head && styles.head]}>
    {cells.map((cell, at) => (
      <FittedText key={at} style={[head ? type.label : type.body, columns[at]]}>
        {cell}
      </FittedText>
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: { padding: space.l },
  card: { gap: space.s, padding: space.l, ...card },
  text: { ...type.body, color: colors.textSoft },
  row: { flexDirection: 'row', gap: space.s, paddingHorizontal: space.l, paddingVertical: space.m, borderBottomWidth: 1, borderColor: colors.line },
  head: { backgroundColor: colors.surface },
});

const columns = [{ flex: 0.5 }, { flex: 1.6 }, { flex: 1.2, textAlign: 'right' }, { flex: 0.7, textAlign: 'right' }] as const;
