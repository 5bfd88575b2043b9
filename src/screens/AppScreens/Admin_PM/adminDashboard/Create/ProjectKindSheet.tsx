import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { SearchBar2 } from '@/components/fields/searchBars';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { getLeads } from '@/screens/AppScreens/Admin_PM/LeadManagement/requests';
import type { LeadRecord } from '@/screens/AppScreens/Admin_PM/LeadManagement/types';
import { useLatest } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { space, type } from '@/theme';
import { CreateTile } from './CreateTile';
import { PickList } from './PickList';
import { holdsTrimmed } from './search';

type Props = {
  control: SheetControl;
  /** Without a lead the project is new. */
  onPick: (existingLead?: LeadRecord) => void;
};

/** Asks whether a project is new or comes from a lead. */
export function ProjectKindSheet({ control, onPick }: Props) {
  const [listsLeads, setListsLeads] = useState(false);
  const [leads, setLeads] = useState<LeadRecord[]>();
  const [text, setText] = useState('');
  const ask = useLatest();

  const listLeads = async () => {
    const current = ask();
    setListsLeads(true);
    setLeads(undefined);
    setText('');
    const { data, error } = await getLeads();
    if (!current()) return;
    if (error) logFailure('Existing leads', error);
    setLeads(data?.data.data ?? []);
  };

  return (
    <Sheet control={control} height={listsLeads ? 475 : 175} onClosed={() => setListsLeads(false)}>
      {listsLeads ? (
        <>
          <View style={styles.head}>
            <Text accessibilityRole="header" style={type.title}>
              Select Lead
            </Text>
            <IconButton icon="close" label="Back" onPress={() => setListsLeads(false)} />
          </View>
          <View style={styles.search}>
            <SearchBar2 placeholder="Search leads" searchFunction={setText} />
          </View>
          <PickList rows={leads?.filter(({ name }) => holdsTrimmed(name, text))} text={({ name }) => name} onPick={onPick} />
        </>
      ) : (
        <View style={styles.choice}>
          <CreateTile label="New project" icon="projects" onPress={() => onPick()} />
          <CreateTile label="Existing Lead" icon="leads" onPress={() => void listLeads()} />
        </View>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: space.l,
    paddingRight: space.xs,
  },
  search: { paddingHorizontal: space.l, paddingVertical: space.s },
  choice: { flexDirection: 'row', paddingHorizontal: space.l, paddingTop: space.s },
});
