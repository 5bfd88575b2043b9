import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Checkbox } from '@/components/fields/Checkbox';
import { FormFoot } from '@/components/buttons/FormFoot';
import { FittedText } from '@/components/FittedText';
import { Icon } from '@/components/Icon';
import { LoadedList } from '@/components/lists/LoadedList';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { textScale } from '@/components/textScale';
import { useCompanyDetails } from '@/domain/company/useCompanyDetails';
import { getOrder } from '@/domain/orders/requests';
import { enableTakeAction, isPriceHidden, poNumber, poStatusLine, poValue } from '@/domain/orders/rules';
import type { PurchaseOrderRecord } from '@/domain/orders/types';
import type { StaffRoutes } from '@/navigation/routes';
import { recordWith, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, radius, space, tagColors, type } from '@/theme';
import { Approval } from './components/Approval';
import { ItemCard } from './components/ItemCard';
import { PoDetailsSheet } from './components/PoDetailsSheet';
import { priceWriter } from './texts';
import { useNames } from './useNames';

/** Shows a purchase order with its items and total. The user whose turn it is decides on it here. */
export function SinglePoDetails() {
  const { poId, listed, assignedData2, approvalStatusNew: access } = useRoute<RouteProp<StaffRoutes, 'SinglePoDetails'>>().params;
  const order = useLoaded(poId, () => getOrder(poId), recordWith<PurchaseOrderRecord>('_id'));
  const company = useCompanyDetails();
  const myId = useSignedInUserId();
  const [showsBoq, setShowsBoq] = useState(false);
  const details = useSheet();
  const approval = useSheet();

  const data = order.data ?? listed;
  const names = { ...assignedData2, ...useNames(data && [data]) };
  const { item = [] } = data ?? {};
  const price = priceWriter(company.currencySymbol, isPriceHidden(access));
  return (
    <Screen title={data ? poNumber(data) : ''} right={data && <Status text={poStatusLine(data, myId, names)} />}>
      <LoadedList
        list={{ ...order, data: data && item }}
        keyOf={({ itemId }, at) => `${itemId} ${at}`}
        header={
          <View style={styles.title}>
            <Text accessibilityRole="header" style={type.heading}>{`PO Details (${item.length})`}</Text>
            <Checkbox label="Show BOQ Details" checked={showsBoq} onPress={() => setShowsBoq(!showsBoq)} />
          </View>
        }
        drawRow={(row, at) => <ItemCard item={row} position={at + 1} showsBoq={showsBoq} price={price} />}
        empty={<View />}
        style={styles.list}
      />
      {data && (
        <FormFoot label="Next" disabled={!enableTakeAction(data, myId)} onPress={approval.open}>
          <Pressable accessibilityRole="button" style={styles.total} onPress={details.open}>
            <FittedText style={styles.value}>{`Total PO Value : ${poValue(data, access, company.currencySymbol)}`}</FittedText>
            <Icon name="chevron-up" color={colors.text} />
          </Pressable>
        </FormFoot>
      )}
      {data && <Approval control={approval} order={{ ...order, data }} companyLogo={company.companyLogo} />}
      <PoDetailsSheet control={details} order={data ?? {}} price={price} />
    </Screen>
  );
}

/** The order's status, shown in the header. Only the first line of its text fits there. */
const Status = ({ text }: { text: string }) => (
  <View style={styles.status}>
    <Text numberOfLines={2} accessibilityLabel={text} style={styles.statusText}>
      {text.trim().split('\n')[0]}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  status: {
    flexShrink: 1,
    backgroundColor: tagColors.violet.backgroundColor,
    // Leaves room for the order's number, which must not be cut off. In enlarged text, the status moves below it.
    maxWidth: textScale() > 1 ? '100%' : '50%',
    marginHorizontal: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderRadius: radius.sheet,
  },
  statusText: { ...type.small, color: tagColors.violet.color },
  title: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: space.m },
  list: { gap: space.m, paddingHorizontal: space.l, paddingBottom: space.l },
  total: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s, minHeight: 44, flexShrink: 1 },
  value: { ...type.heading, flexShrink: 1 },
});
