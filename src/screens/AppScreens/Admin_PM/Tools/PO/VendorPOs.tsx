import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { FittedText } from '@/components/FittedText';
import { LoadedList } from '@/components/lists/LoadedList';
import { Screen } from '@/components/Screen';
import { scaledLines } from '@/components/textScale';
import { getVendorOrders } from '@/domain/orders/requests';
import { isPriceHidden, poAmount } from '@/domain/orders/rules';
import type { PurchaseOrderRecord } from '@/domain/orders/types';
import type { StaffRoutes } from '@/navigation/routes';
import { convertDateToDayMonthYear } from '@/services/dates';
import { currencyFormat } from '@/services/inputChecks';
import { listOf } from '@/services/loading';
import { card, colors, space, tag, tagColors, type } from '@/theme';
import { PoModal } from './components/PoModal';
import { useWithAccess } from './useWithAccess';

/** Lists the purchase orders of one vendor. */
export function VendorPOs() {
  const { vendorId, vendorName, compDetails } = useRoute<RouteProp<StaffRoutes, 'Vendor_POs'>>().params;
  const { loaded: list, access } = useWithAccess(vendorId, () => getVendorOrders(vendorId), listOf<PurchaseOrderRecord>);
  return (
    <Screen title={`${vendorName} PO's`}>
      <LoadedList
        list={list}
        drawRow={(order) => (
          <VendorPOsCard data={order} currencySymbol={compDetails?.currencySymbol} hidePrices={isPriceHidden(access)} />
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
  const { po_number, isApproved, isSendForApproval } = data;
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <Text numberOfLines={scaledLines(1)} style={type.heading}>
          {po_number}
        </Text>
        {isApproved ? (
          <Text style={[styles.chip, tagColors.green]}>Approved</Text>
        ) : (
          isSendForApproval && <Text style={[styles.chip, tagColors.violet]}>In-Discussion</Text>
        )}
        <Text style={styles.modified}>{`Last Modified: ${convertDateToDayMonthYear(data.updatedAt)}`}</Text>
      </View>
      <Text style={type.small}>{`Created on: ${convertDateToDayMonthYear(data.createdAt)}`}</Text>
      <View style={styles.line}>
        <FittedText style={styles.amount}>
          {`Amount: ${hidePrices ? '-' : `${currencySymbol} ${currencyFormat(poAmount(data)) ?? '-'}`}`}
        </FittedText>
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
    ...card,
    backgroundColor: colors.white,
  },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s },
  chip: { ...tag, paddingVertical: space.xs / 2 },
  modified: { ...type.small, marginLeft: 'auto' },
  amount: { ...type.label, flex: 1 },
});
