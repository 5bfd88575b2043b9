import { PaperCard } from '@/components/quotations/PaperCard';
import { getWorkOrders } from '@/domain/quotations/requests';
import type { WorkOrderRecord } from '@/domain/quotations/types';
import { useClientNavigation } from '@/navigation/navigationRef';
import { convertDateToDayMonthYear } from '@/services/dates';
import { ProjectPapers } from './ProjectPapers';

export const WoApproved = ({ projectId }: { projectId: string }) => (
  <ProjectPapers projectId={projectId} load={getWorkOrders} none="No work orders" draw={(order) => <WoCard singleWoData={order} />} />
);

function WoCard({ singleWoData: order }: { singleWoData: WorkOrderRecord }) {
  const navigation = useClientNavigation();
  return (
    <PaperCard
      name={order.workOrderNo}
      date={`Approval Date: ${convertDateToDayMonthYear(order.createdAt)}`}
      facts={[
        ['WO Value', `₹ ${order.workOrderValue}`],
        ['Payment Given', '-'],
        ['Balance', '-'],
      ]}
      onPress={() => navigation.navigate('WoItemCard', { data: order })}
    />
  );
}
