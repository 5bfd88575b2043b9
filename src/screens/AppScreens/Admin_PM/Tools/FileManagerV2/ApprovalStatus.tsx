import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ADD_BUTTON_PADDING, AddButton } from '@/components/buttons/AddButton';
import { Chips } from '@/components/Chips';
import { EmptyState, NoneFound } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { getAllRootReviews } from '@/domain/files/requests';
import type { FileReview } from '@/domain/files/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { latestFirst, useLoaded } from '@/services/loading';
import { containsTrimmedText } from '@/services/textFilter';
import { space } from '@/theme';
import { ApprovalViewCard } from './components/ApprovalViewCard';
import type { FileTabProps } from './fileTab';

/** The user can select one of these chips, but the list always shows all requests. */
const chips = [{ name: 'All' }, { name: 'Approved' }, { name: 'In-Discussion' }];

/** Lists the requests to approve files of the project, and who has approved. */
export function ApprovalStatus({ projectId, searchTerm }: FileTabProps) {
  const navigation = useStaffNavigation();
  const list = useLoaded(projectId, () => getAllRootReviews(projectId), latestFirst<FileReview>, { atOnce: false });
  useReloadOnFocus(list);
  const [chip, setChip] = useState(0);
  const showReview = (changed: FileReview) => list.setData((before) => before?.map((one) => (one._id === changed._id ? changed : one)));
  return (
    <View style={styles.page}>
      <Chips ticked inset={space.l} chipsArr={chips} selectedIndex={chip} setSelectedIndex={setChip} />
      <LoadedList
        list={list}
        rows={list.data?.filter(({ reviewName }) => containsTrimmedText(reviewName, searchTerm))}
        refreshes
        style={styles.rows}
        drawRow={(review) => <ApprovalViewCard data={review} showReview={showReview} reload={list.reload} />}
        empty={
          list.data?.length ? <NoneFound by="search" /> : <EmptyState icon="check-decagram-outline" title="No file was sent for approval" />
        }
      />
      <AddButton label="Ask for approval" onPress={() => navigation.navigate('Approval_Request', { projectId })} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, paddingTop: space.s }, rows: { paddingBottom: ADD_BUTTON_PADDING } });
