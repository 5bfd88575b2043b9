import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { LoadedList } from '@/components/lists/LoadedList';
import { Screen } from '@/components/Screen';
import { decimal } from '@/domain/money/decimal';
import { getVendorOrders } from '@/domain/orders/requests';
import { isPriceHidden } from '@/domain/orders/rules';
import type { PurchaseOrderRecord } from '@/domain/orders/types';
import type { StaffRoutes } from '@/navigation/routes';
import { convertDateToDayMonthYear } from '@/services/dates';
import { currencyFormat } from '@/services/inputChecks';
import { useLoaded } from '@/services/loading';
import { colors, radius, space, tones, type } from '@/theme';
import { type WithAccess, withAccess } from './access';
import { PoModal } from './components/PoModal';

type Found = WithAccess<PurchaseOrderRecord[]>;

/** What one vendor was asked for. */
export function VendorPOs() {
  const { vendorId, vendorName, compDetails } = useRoute<RouteProp<StaffRoutes, 'Vendor_POs'>>().params;
  const { data, ...list } = useLoaded(
    vendorId,
    () => withAccess(getVendorOrders(vendorId)),
    (answer: Found) => (Array.isArray(answer.found) ? answer : undefined),
  );
  return (
    <Screen title={`${vendorName} PO's`}>
      <LoadedList
        list={{ ...list, data: data?.found }}
        drawRow={(order) => (
          <VendorPOsCard data={order} currencySymbol={compDetails?.currencySymbol} hidePrices={isPriceHidden(data?.access)} />
        )}
        empty={<View />}
        style={styles.list}
      />
    </Screen>
  );
}

type CardProps = { data: PurchaseOrderRecord; currencySymbol: string | undefined; hidePrices: boolean };

function VendorPOsCard({ data, currencySymbol = '', hidePrices }: CardProps) {
  const [viewModal, setViewModal] = useState(false);
  const { po_number, isApproved, isSendForApproval, grandTotal, po_amount } = data;
  const amount = decimal(grandTotal).eq(0) ? po_amount : grandTotal;
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={type.heading}>
          {po_number}
        </Text>
        {isApproved ? (
          <Text style={[styles.chip, tones.green]}>Approved</Text>
        ) : (
          isSendForApproval && <Text style={[styles.chip, tones.violet]}>In-Discussion</Text>
        )}
        <Text style={styles.modified}>{`Last Modified: ${convertDateToDayMonthYear(data.updatedAt)}`}</Text>
      </View>
      <Text style={type.small}>{`Created on: ${convertDateToDayMonthYear(data.createdAt)}`}</Text>
      <View style={styles.line}>
        <Text style={styles.amount}>{`Amount: ${hidePrices ? '-' : `${currencySymbol} ${currencyFormat(amount) ?? '-'}`}`}</Text>
        <IconButton icon="download" label={`View order ${po_number}`} color={colors.primary} onPress={() => setViewModal(!viewModal)} />
      </View>
      <PoModal data={data} viewModal={viewModal} setViewModal={setViewModal} hidePrices={hidePrices} />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m, paddingHorizontal: space.l, paddingBottom: space.xxl },
  card: {
    padding: space.m,
    paddingBottom: space.xs,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: radius.card,
    backgroundColor: colors.white,
  },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s },
  chip: { ...type.small, paddingHorizontal: space.s, paddingVertical: space.xs / 2, borderRadius: radius.pill, overflow: 'hidden' },
  modified: { ...type.small, marginLeft: 'auto' },
  amount: { ...type.label, flex: 1 },
});
