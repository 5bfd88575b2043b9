import { StyleSheet } from 'react-native';
import { LoadedList } from '@/components/lists/LoadedList';
import type { CompanySettingDetails } from '@/domain/company/types';
import { getWorkOrders } from '@/domain/quotations/requests';
import type { WorkOrderRecord } from '@/domain/quotations/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { convertDateToDayMonthYear } from '@/services/dates';
import { currencyFormat } from '@/services/inputChecks';
import { latestFirst, useLoaded } from '@/services/loading';
import { space } from '@/theme';
import { withCurrencySymbol } from '@/domain/quotations/amounts';
import { NoQuotation } from '@/components/quotations/NoQuotation';
import { PaperCard } from '@/components/quotations/PaperCard';

type Props = { projectId: string; compDetails?: Partial<CompanySettingDetails> };

/**
 * A firm's own services collect items ordered without a quotation in a work order of this name, with the space at the end.
 */
const OUTSIDE = 'Outside Quotation Items ';

const ofQuotations = (orders: WorkOrderRecord[]) => latestFirst(orders)?.filter(({ workOrderNo }) => workOrderNo !== OUTSIDE);

/** Lists the work orders that were made from a project's quotations. */
export function WOApproved({ projectId, compDetails }: Props) {
  const orders = useLoaded(projectId, () => getWorkOrders(projectId), ofQuotations, { atOnce: false });
  useReloadOnFocus(orders);
  return (
    <LoadedList
      refreshes
      list={orders}
      empty={<NoQuotation label="No work orders" />}
      style={styles.list}
      drawRow={(order) => <WOCard singleWoData={order} compDetails={compDetails} />}
    />
  );
}

function WOCard({ singleWoData: order, compDetails }: Pick<Props, 'compDetails'> & { singleWoData: WorkOrderRecord }) {
  const navigation = useStaffNavigation();
  return (
    <PaperCard
      name={order.workOrderNo}
      date={`Approval Date: ${convertDateToDayMonthYear(order.createdAt)}`}
      facts={[
        ['WO Value', withCurrencySymbol(`${compDetails?.currencySymbol ?? ''} `, currencyFormat(order.workOrderValue))],
        ['Payment Given', '-'],
        ['Balance', '-'],
      ]}
      onPress={() => navigation.navigate('Admin_PMStack', { screen: 'WOItem_Card', params: { data: order } })}
    />
  );
}

const styles = StyleSheet.create({ list: { gap: space.m, padding: space.m } });
