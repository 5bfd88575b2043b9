import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ADD_BUTTON_PADDING, AddButton } from '@/components/buttons/AddButton';
import { Chips } from '@/components/Chips';
import { EmptyState, NoneFound } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { table } from '@/components/lists/tableStyles';
import { fillRow, scaledLines, textScale, wrapIfLargeText } from '@/components/textScale';
import { getAllSiteIssues } from '@/domain/files/requests';
import type { FileSiteIssue } from '@/domain/files/types';
import type { FilesRoutes, StaffRoutes } from '@/navigation/routes';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { formatDate } from '@/services/dates';
import { listOf, useLoaded } from '@/services/loading';
import type { RequestResult } from '@/services/requests';
import { containsTrimmedText } from '@/services/textFilter';
import { colors, space, type } from '@/theme';
import { IssueStatus, PriorityFlag } from './components/issueMarks';
import type { FileTabProps } from './fileTab';

/** Loads open and closed issues into one list, oldest first. */
async function getAllData(projectId: string): Promise<RequestResult<FileSiteIssue[]>> {
  const [open, closed] = await Promise.all([getAllSiteIssues(projectId, 0), getAllSiteIssues(projectId, 1)]);
  if (open.error) return open;
  if (closed.error) return closed;
  const all = [...(listOf(open.data) ?? []), ...(listOf(closed.data) ?? [])];
  return { ...open, data: all.sort((a, b) => a.createdAt.localeCompare(b.createdAt)) };
}

const chips = [
  { name: 'All', load: getAllData },
  { name: 'Open', load: (projectId: string) => getAllSiteIssues(projectId, 0) },
  { name: 'Closed', load: (projectId: string) => getAllSiteIssues(projectId, 1) },
];

/** Lists the site issues: where the site differs from the project's files. */
export function SiteIssues({ projectId, searchTerm }: FileTabProps) {
  const navigation = useNavigation<NavigationProp<StaffRoutes>>();
  const [chip, setChip] = useState(0);
  return (
    <View style={styles.page}>
      <Chips ticked inset={space.l} chipsArr={chips} selectedIndex={chip} setSelectedIndex={setChip} />
      <List key={chip} load={chips[chip].load} projectId={projectId} searchTerm={searchTerm} />
      <AddButton label="Create Issue" onPress={() => navigation.navigate('Create_Issue', { projectId })} />
    </View>
  );
}

function List({ projectId, searchTerm, load }: FileTabProps & Pick<(typeof chips)[number], 'load'>) {
  const navigation = useNavigation<NavigationProp<FilesRoutes>>();
  const list = useLoaded(projectId, () => load(projectId), listOf<FileSiteIssue>, { atOnce: false });
  useReloadOnFocus(list);
  return (
    <LoadedList
      list={list}
      rows={list.data?.filter(({ issueName }) => containsTrimmedText(issueName, searchTerm))}
      refreshes
      style={styles.rows}
      drawRow={(item) => <IssueRow item={item} onPress={() => navigation.navigate('Site Issue Specific', { projectId, item })} />}
      empty={list.data?.length ? <NoneFound by="search" /> : <EmptyState icon="alert-outline" title="No issues here" />}
    />
  );
}

const IssueRow = ({ item, onPress }: { item: FileSiteIssue; onPress: () => void }) => (
  <Pressable accessibilityRole="button" style={({ pressed }) => [table.row, wrapIfLargeText(), pressed && table.pressed]} onPress={onPress}>
    <View style={styles.name}>
      <Text style={styles.caption}>Name</Text>
      <Text numberOfLines={scaledLines(2)} style={type.body}>
        {item.issueName}
      </Text>
    </View>
    <View style={styles.date}>
      <Text style={styles.caption}>Date</Text>
      <Text style={type.body}>{item.createdAt ? formatDate(item.createdAt, 'DD MMMYY') : '-'}</Text>
    </View>
    <View style={styles.status}>
      <Text style={styles.caption}>Status</Text>
      <IssueStatus status={item.status} />
    </View>
    <View style={styles.priority}>
      <Text style={styles.caption}>Priority</Text>
      <PriorityFlag issueType={item.issueType} />
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: space.s },
  rows: { paddingBottom: ADD_BUTTON_PADDING },
  name: { ...fillRow(), gap: 2 },
  date: { width: 72 * textScale(), gap: 2 },
  status: { width: 56 * textScale(), gap: 2 },
  priority: { width: 76 * textScale(), gap: 2 },
  caption: { ...type.small, color: colors.textFaint },
});
