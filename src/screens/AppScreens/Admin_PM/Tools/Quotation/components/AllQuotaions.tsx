import { StyleSheet } from 'react-native';
import { LoadedList } from '@/components/lists/LoadedList';
import type { CompanySettingDetails } from '@/domain/company/types';
import type { QuoData } from '@/domain/quotations/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import type { Loaded } from '@/services/loading';
import { space } from '@/theme';
import { NoQuotation } from '@/components/quotations/NoQuotation';
import { QuotationCard } from './QuotationCard';

type Props = { quotations: Loaded<QuoData[]>; compDetails?: Partial<CompanySettingDetails> };

/** Lists a project's quotations. Loads them each time the screen is focused: another version may be the current one by then. */
export function AllQuotaions({ quotations, compDetails }: Props) {
  useReloadOnFocus(quotations);
  return (
    <LoadedList
      refreshes
      list={quotations}
      empty={<NoQuotation label="No quotations" />}
      style={styles.list}
      drawRow={(quotation) => <QuotationCard data={quotation} compDetails={compDetails} />}
    />
  );
}

const styles = StyleSheet.create({ list: { gap: space.m, padding: space.m } });
