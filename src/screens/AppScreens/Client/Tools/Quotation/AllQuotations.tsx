import { PaperCard } from '@/components/quotations/PaperCard';
import { useCurrentQuotation } from '@/components/quotations/useCurrentQuotation';
import { useClientCurrency } from '@/domain/company/useCompanyDetails';
import { asStored } from '@/domain/quotations/amounts';
import { getQuotations } from '@/domain/quotations/requests';
import type { QuoData } from '@/domain/quotations/types';
import { useClientNavigation } from '@/navigation/navigationRef';
import { convertDateToDayMonthYear } from '@/services/dates';
import { ProjectPapers } from './ProjectPapers';

export function AllQuotations({ projectId }: { projectId: string }) {
  const symbol = useClientCurrency();
  return (
    <ProjectPapers
      projectId={projectId}
      load={getQuotations}
      none="No quotations"
      draw={(quotation) => <QuotationCard data={quotation} symbol={symbol} />}
    />
  );
}

/** A quotation in the list. The card loads the current version itself. */
function QuotationCard({ data: listed, symbol }: { data: QuoData; symbol: string }) {
  const navigation = useClientNavigation();
  const { full, failed, wanted, open } = useCurrentQuotation(listed.boqUid, (quoData) =>
    navigation.navigate('SingleQuotation', { quoData, Payload: quoData }),
  );
  // Until the current version is loaded, the card shows the list's record, which lacks only the items.
  const { BOQName, total, updatedTime } = full ?? listed;
  return (
    <PaperCard
      name={BOQName}
      date={`Created at: ${convertDateToDayMonthYear(listed.createdTime)}`}
      facts={[
        ['BOQ Estimate', `${symbol} ${asStored(total)}`.trimStart()],
        ['Last Updated', convertDateToDayMonthYear(updatedTime)],
        ['Updated by', ''],
      ]}
      opening={wanted}
      failed={failed && !full}
      onPress={open}
    />
  );
}
