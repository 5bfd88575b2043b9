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

/** A project's quotations and work orders as a screen of its own, which the tools and notifications open. */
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
