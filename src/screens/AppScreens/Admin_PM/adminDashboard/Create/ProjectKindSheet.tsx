import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { getLeads } from '@/domain/leads/requests';
import type { LeadRecord } from '@/domain/leads/types';
import { listOf, useLoaded } from '@/services/loading';
import { useRight } from '@/services/signedInUser';
import { space } from '@/theme';
import { CreateTile } from '@/components/create/CreateTile';
import { NamePicker } from '@/components/create/NamePicker';

type Props = {
  control: SheetControl;
  /** Called without a lead for a new project. */
  onPick: (existingLead?: LeadRecord) => void;
};

/** Asks whether a project is new or comes from a lead. */
export function ProjectKindSheet({ control, onPick }: Props) {
  const [listsLeads, setListsLeads] = useState(false);
  const maySeeLeads = useRight('crm', 'view');
  return (
    <Sheet control={control} height={listsLeads ? 475 : 175} onClosed={() => setListsLeads(false)}>
      {listsLeads ? (
        <LeadPicker onPick={onPick} onClose={() => setListsLeads(false)} />
      ) : (
        <View style={styles.choice}>
          <CreateTile label="New project" icon="projects" onPress={() => onPick()} />
          {maySeeLeads && <CreateTile label="Existing Lead" icon="leads" onPress={() => setListsLeads(true)} />}
        </View>
      )}
    </Sheet>
  );
}

/** Loads the leads each time it opens. */
function LeadPicker(press: { onPick: (lead: LeadRecord) => void; onClose: () => void }) {
  const leads = useLoaded('leads', getLeads, listOf<LeadRecord>);
  return <NamePicker title="Select Lead" placeholder="Search leads" list={leads} {...press} />;
}

const styles = StyleSheet.create({
  choice: { flexDirection: 'row', paddingHorizontal: space.l, paddingTop: space.s },
});
