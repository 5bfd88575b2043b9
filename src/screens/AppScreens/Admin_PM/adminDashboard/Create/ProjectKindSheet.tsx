import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { getLeads } from '@/screens/AppScreens/Admin_PM/LeadManagement/requests';
import type { LeadRecord } from '@/screens/AppScreens/Admin_PM/LeadManagement/types';
import { useLatest } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { space } from '@/theme';
import { CreateTile } from './CreateTile';
import { NamePicker } from './NamePicker';

type Props = {
  control: SheetControl;
  /** Without a lead the project is new. */
  onPick: (existingLead?: LeadRecord) => void;
};

/** Asks whether a project is new or comes from a lead. */
export function ProjectKindSheet({ control, onPick }: Props) {
  const [listsLeads, setListsLeads] = useState(false);
  const [leads, setLeads] = useState<LeadRecord[]>();
  const ask = useLatest();

  const listLeads = async () => {
    const current = ask();
    setListsLeads(true);
    setLeads(undefined);
    const { data, error } = await getLeads();
    if (!current()) return;
    if (error) logFailure('Existing leads', error);
    setLeads(data?.data.data ?? []);
  };

  return (
    <Sheet control={control} height={listsLeads ? 475 : 175} onClosed={() => setListsLeads(false)}>
      {listsLeads ? (
        <NamePicker
          title="Select Lead"
          placeholder="Search leads"
          rows={leads}
          onPick={onPick}
          onClose={() => setListsLeads(false)}
        />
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
  choice: { flexDirection: 'row', paddingHorizontal: space.l, paddingTop: space.s },
});
