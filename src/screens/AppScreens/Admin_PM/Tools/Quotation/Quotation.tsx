import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chips } from '@/components/Chips';
import type { CompanySettingDetails } from '@/domain/company/types';
import { getQuotations } from '@/domain/quotations/requests';
import type { QuoData } from '@/domain/quotations/types';
import { usePageVisited } from '@/services/analytics';
import { latestFirst, useLoaded } from '@/services/loading';
import { useAppSelector } from '@/store';
import { colors, space } from '@/theme';
import { AllQuotaions } from './components/AllQuotaions';
import { WOApproved } from './components/WOApproved';

const choices = [{ name: 'All Quotations' }, { name: 'WO Approved' }];

type Props = { /** Default: the current project. */ proId?: string; compDetails?: Partial<CompanySettingDetails> };

/** A project's quotations and work orders as a tab. */
export function Quotation({ proId, compDetails }: Props) {
  const current = useAppSelector((state) => state.LoaderReducer.proID);
  const [projectId] = useState(proId ?? current);
  const [choice, setChoice] = useState(0);
  const quotations = useLoaded(projectId, () => getQuotations(projectId), latestFirst<QuoData>, { atOnce: false });
  usePageVisited('Quotations');
  return (
    <View style={styles.tab}>
      <View style={styles.chips}>
        <Chips inset={space.m} chipsArr={choices} selectedIndex={choice} setSelectedIndex={setChoice} />
      </View>
      {choice === 0 ? (
        <AllQuotaions quotations={quotations} compDetails={compDetails} />
      ) : (
        <WOApproved projectId={projectId} compDetails={compDetails} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1, backgroundColor: colors.white },
  chips: { paddingTop: space.xs },
});
