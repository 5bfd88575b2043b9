import { useState } from 'react';
import { TopTabs } from '@/components/TopTabs';
import { PlainPage } from '@/navigation/PlainPage';
import { StaffHeader } from '../components/StaffHeader';
import { useCompanyDetails } from '../useCompanyDetails';

/** The staff home's first tab. */
export function Dashboard({ featuresList }: { featuresList: string[] }) {
  const [toggle] = useState(false);
  const { companyLogo } = useCompanyDetails(toggle);
  const tabs = [
    { name: 'Activity', draw: () => <PlainPage /> },
    { name: 'Projects', draw: () => <PlainPage /> },
    ...(featuresList.includes('crm') ? [{ name: 'Leads', draw: () => <PlainPage /> }] : []),
  ];
  return (
    <>
      <StaffHeader companyLogo={companyLogo} featuresList={featuresList} onProfile={() => {}} />
      <TopTabs lazy tabs={tabs} />
    </>
  );
}
