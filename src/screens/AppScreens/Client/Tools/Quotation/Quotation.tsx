import { type RouteProp, useRoute } from '@react-navigation/native';
import { Screen } from '@/components/Screen';
import { TopTabs } from '@/components/TopTabs';
import type { ClientRoutes } from '@/navigation/routes';
import { colors } from '@/theme';
import { AllQuotations } from './AllQuotations';
import { WoApproved } from './WoApproved';

/** Shows a client the quotations and work orders of their project. */
export function Quotation() {
  const { projectId } = useRoute<RouteProp<ClientRoutes, 'Quotation'>>().params;
  return (
    <Screen title="Quotation">
      <TopTabs
        lazy
        look={{ selected: colors.client }}
        tabs={[
          { name: 'allQuotations', label: 'All Quotations', draw: () => <AllQuotations projectId={projectId} /> },
          { name: 'woApproved', label: 'WO Approved', draw: () => <WoApproved projectId={projectId} /> },
        ]}
      />
    </Screen>
  );
}
