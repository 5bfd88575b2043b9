import { Pressable, StyleSheet, Text, View } from 'react-native';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import type { CompanySettingDetails } from '@/domain/company/types';
import { getWorkOrders } from '@/domain/quotations/requests';
import type { WorkOrderRecord } from '@/domain/quotations/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { convertDateToDayMonthYear } from '@/services/dates';
import { currencyFormat } from '@/services/inputChecks';
import { latestFirst, useLoaded } from '@/services/loading';
import { colors, radius, space, type } from '@/theme';
import { withSign } from '../amounts';
import { Fact, shares } from './Fact';
import { NoQuotation } from './NoQuotation';

type Props = { projectId: string; compDetails?: Partial<CompanySettingDetails> };

/** Collects what was ordered without a quotation; the service writes the blank. */
const OUTSIDE = 'Outside Quotation Items ';

const ofQuotations = (orders: WorkOrderRecord[]) => latestFirst(orders)?.filter(({ workOrderNo }) => workOrderNo !== OUTSIDE);

/** The work orders that came of a project's quotations. */
export function WOApproved({ projectId, compDetails }: Props) {
  const orders = useLoaded(projectId, () => getWorkOrders(projectId), ofQuotations);
  return (
    <LoadedList
      refreshes
      list={orders}
      loading={<LoadingSpinner />}
      empty={<NoQuotation label="No work orders" />}
      style={styles.list}
      drawRow={(order) => <WOCard singleWoData={order} compDetails={compDetails} />}
    />
  );
}

function WOCard({ singleWoData: order, compDetails }: Pick<Props, 'compDetails'> & { singleWoData: WorkOrderRecord }) {
  const navigation = useStaffNavigation();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={order.workOrderNo}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
      onPress={() => navigation.navigate('Admin_PMStack', { screen: 'WOItem_Card', params: { data: order } })}
    >
      <Text style={type.heading}>{order.workOrderNo}</Text>
      <Text style={type.small}>{`Approval Date: ${convertDateToDayMonthYear(order.createdAt)}`}</Text>
      <View style={styles.facts}>
        <Fact share={shares.amount} label="WO Value" text={withSign(`${compDetails?.currencySymbol ?? ''} `, currencyFormat(order.workOrderValue))} />
        <Fact share={shares.date} label="Payment Given" text="-" />
        <Fact label="Balance" text="-" />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.m },
  card: { gap: space.xs, padding: space.m, borderWidth: 1, borderColor: colors.line, borderRadius: radius.card, backgroundColor: colors.white },
  pressed: { backgroundColor: colors.surface },
  facts: { flexDirection: 'row', marginTop: space.s, padding: space.m, borderRadius: radius.field, backgroundColor: colors.surface },
});
