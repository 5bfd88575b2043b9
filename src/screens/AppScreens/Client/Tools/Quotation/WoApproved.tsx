import { PaperCard } from '@/components/quotations/PaperCard';
import { useClientCurrency } from '@/domain/company/useCompanyDetails';
import { asStored } from '@/domain/quotations/amounts';
import { getWorkOrders } from '@/domain/quotations/requests';
import type { WorkOrderRecord } from '@/domain/quotations/types';
import { useClientNavigation } from '@/navigation/navigationRef';
import { convertDateToDayMonthYear } from '@/services/dates';
import { ProjectPapers } from './ProjectPapers';

export function WoApproved({ projectId }: { projectId: string }) {
  const symbol = useClientCurrency();
  return (
    <ProjectPapers
      projectId={projectId}
      load={getWorkOrders}
      none="No work orders"
      draw={(order) => <WoCard singleWoData={order} symbol={symbol} />}
    />
  );
}

function WoCard({ singleWoData: order, symbol }: { singleWoData: WorkOrderRecord; symbol: string }) {
  const navigation = useClientNavigation();
  return (
    <PaperCard
      name={order.workOrderNo}
      date={`Approval Date: ${convertDateToDayMonthYear(order.createdAt)}`}
      facts={[
        ['WO Value', `${symbol} ${asStored(order.workOrderValue)}`.trimStart()],
        ['Payment Given', '-'],
        ['Balance', '-'],
      ]}
      onPress={() => navigation.navigate('WoItemCard', { data: order })}
    />
  );
}
