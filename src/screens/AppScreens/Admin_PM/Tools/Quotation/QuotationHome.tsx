import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Screen } from '@/components/Screen';
import { TopTabBar } from '@/components/TopTabBar';
import { useCompanyDetails } from '@/domain/company/useCompanyDetails';
import { getQuotations } from '@/domain/quotations/requests';
import type { QuoData } from '@/domain/quotations/types';
import type { StaffRoutes } from '@/navigation/routes';
import { listOf, useLoaded } from '@/services/loading';
import { AllQuotaions } from './components/AllQuotaions';
import { WOApproved } from './components/WOApproved';

const tabs = [{ title: 'All Quotations' }, { title: 'WO Appoved' }];

const timeOf = ({ updatedTime }: QuoData) => Date.parse(updatedTime ?? '') || 0;
const lastChangedFirst = (quotations: QuoData[]) =>
  listOf(quotations)
    ?.filter(({ boqUid }) => boqUid)
    .sort((one, other) => timeOf(other) - timeOf(one));

/** The quotations of a project that was picked from the tools, or that a notice is about. */
export function QuotationHome() {
  const { projectId } = useRoute<RouteProp<StaffRoutes, 'Quotation_Home'>>().params;
  const [tab, setTab] = useState(0);
  const compDetails = useCompanyDetails();
  const quotations = useLoaded(projectId, () => getQuotations(projectId), lastChangedFirst, { atOnce: false });
  return (
    <Screen title="Quotations">
      <TopTabBar tabs={tabs} at={tab} onOpen={setTab} scrollable={false} />
      {tab === 0 ? (
        <AllQuotaions quotations={quotations} compDetails={compDetails} />
      ) : (
        <WOApproved projectId={projectId} compDetails={compDetails} />
      )}
    </Screen>
  );
}
