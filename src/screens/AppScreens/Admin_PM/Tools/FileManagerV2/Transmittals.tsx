import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ADD_BUTTON_PADDING, AddButton } from '@/components/buttons/AddButton';
import { Chips } from '@/components/Chips';
import { EmptyState, NoneFound } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { getAllRootTransmittor } from '@/domain/files/requests';
import type { FileTransmittal } from '@/domain/files/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { latestFirst, useLoaded } from '@/services/loading';
import { containsTrimmedText } from '@/services/textFilter';
import { space } from '@/theme';
import { TransItem } from './components/TransItem';
import type { FileTabProps } from './fileTab';

const chips = [
  { name: 'Sent', flag: 1, none: 'You have sent no files' },
  { name: 'Received', flag: 2, none: 'No files were sent to you' },
] as const;

/** Lists the transmittals that the user has sent or received: files that went out under a number. */
export function Transmittals({ projectId, searchTerm, isReceiver }: FileTabProps & { /** Opens the received transmittals first. */ isReceiver: boolean }) {
  const navigation = useStaffNavigation();
  const [chip, setChip] = useState(isReceiver ? 1 : 0);
  return (
    <View style={styles.page}>
      <Chips ticked inset={space.l} chipsArr={chips} selectedIndex={chip} setSelectedIndex={setChip} />
      <List key={chip} {...chips[chip]} projectId={projectId} searchTerm={searchTerm} />
      <AddButton label="Create Transmittal" onPress={() => navigation.navigate('Create_Transmittal', { projectId })} />
    </View>
  );
}

function List({ projectId, searchTerm, flag, none }: FileTabProps & (typeof chips)[number]) {
  const request = () => getAllRootTransmittor(projectId, flag);
  const list = useLoaded(projectId, request, latestFirst<FileTransmittal>, { atOnce: false });
  useReloadOnFocus(list);
  const isFound = ({ name, transmittalNumber }: FileTransmittal) => containsTrimmedText(`${transmittalNumber} ${name}`, searchTerm);
  return (
    <LoadedList
      list={list}
      rows={list.data?.filter(isFound)}
      refreshes
      style={styles.rows}
      drawRow={(item) => <TransItem item={item} />}
      empty={list.data?.length ? <NoneFound by="search" /> : <EmptyState icon="email-fast-outline" title={none} />}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1, paddingTop: space.s }, rows: { paddingBottom: ADD_BUTTON_PADDING } });
