import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { EmptyState, NotLoaded } from '@/components/lists/ListStates';
import { ScreenHeader } from '@/components/ScreenHeader';
import { getAccountsSummary } from '@/domain/accounts/requests';
import type { AccountsSummary } from '@/domain/accounts/types';
import type { CompanySettingDetails } from '@/domain/company/types';
import type { ProjectTabProps } from '@/domain/projects/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { usePageVisited } from '@/services/analytics';
import { recordWith, useLoaded } from '@/services/loading';
import { useAppSelector } from '@/store';
import { colors, space } from '@/theme';
import { Table } from './Table';
import { tables } from './tables';

type Props = { cameFrom?: 'projectOverview'; compDetails?: Partial<CompanySettingDetails> };

/** Shows the costs and income of the current project. Without `cameFrom` the project's name stands above them. */
export function AccountsHome({ cameFrom, compDetails }: Props) {
  const { proID, proName } = useAppSelector((state) => state.LoaderReducer);
  const [projectId] = useState(proID);
  const [at, setAt] = useState(0);
  const summary = useLoaded(projectId, () => getAccountsSummary(projectId), recordWith<AccountsSummary>('mainDataAllWorkOrder'), { atOnce: false });
  useReloadOnFocus(summary);
  usePageVisited('Accounts');

  const table = tables[at];
  const rows = summary.data && (summary.data[table.list] ?? []);
  return (
    <View style={styles.page}>
      {cameFrom !== 'projectOverview' && <ScreenHeader title={proName} />}
      <View style={styles.chips}>
        <Chips inset={space.m} chipsArr={tables} selectedIndex={at} setSelectedIndex={setAt} />
      </View>
      {!rows && <NotLoaded of={summary} />}
      {rows?.length === 0 && <EmptyState {...table.none} />}
      {rows && rows.length > 0 && <Table key={at} table={table} rows={rows} symbol={compDetails?.currencySymbol ?? ''} />}
    </View>
  );
}

/** The accounts as a tab of the project's home. */
export const Accounts = ({ compDetails }: ProjectTabProps) => <AccountsHome cameFrom="projectOverview" compDetails={compDetails} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  chips: { paddingVertical: space.xs },
});
