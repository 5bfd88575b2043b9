import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { CreateTile } from '@/components/create/CreateTile';
import { type CreateOption, useProjectWork } from '@/components/create/useProjectWork';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { DprRbSheet_dpr } from '@/components/reports/DprRbSheet_dpr';
import type { LeadRecord } from '@/domain/leads/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useRight } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { space } from '@/theme';
import { ProjectKindSheet } from './ProjectKindSheet';

const IN_ROW = 4;

/** The sheet that the "+" button opens, with everything that a staff member can create. */
export function CreateProjectOptionsBottomsheet({ createOptionsRef }: { createOptionsRef: SheetControl }) {
  const navigation = useStaffNavigation();
  const later = useLater();
  const projectWork = useProjectWork();
  const projectKind = useSheet();
  const dailyReport = useSheet();

  /** Closes a sheet, then acts. Ignores further presses while the sheet is closing. */
  const closeThenAct = (sheet: SheetControl, act: () => void) => {
    if (sheet.phase() !== 'open') return;
    sheet.close();
    later(500, act);
  };

  const createMoms = (type: string) =>
    navigation.navigate('CreateMoms', { projectId: '', moms: [], type, cameFrom: 'Footer' });

  // Hide what the user has no right to create: the services would refuse the finished form.
  const mayAddLead = useRight('crm', 'canAddLead');
  const mayCreateProject = useRight('pmt', 'canCreateProject');
  const addLead: CreateOption = {
    label: 'Lead',
    icon: 'leads',
    act: () => navigation.navigate('Add_Lead', { addNewLead: true, leadDetails: [] }),
  };
  const rows: CreateOption[][] = [
    [
      ...(mayAddLead ? [addLead] : []),
      ...(mayCreateProject ? [{ label: 'Project', icon: 'projects', act: projectKind.open } as const] : []),
      { label: 'Notes', icon: 'notes', act: () => createMoms('Notes') },
      { label: 'MOM', icon: 'mom', act: () => createMoms('Minutes') },
    ],
    projectWork.options,
  ];

  const createProject = (existingLead?: LeadRecord) =>
    closeThenAct(projectKind, () =>
      navigation.navigate('Create_Project', existingLead && { existingLead, cameFrom: 'existingLead' }),
    );

  return (
    <>
      <Sheet control={createOptionsRef} height={420} title="Add New">
        <View style={styles.content}>
          {rows.map((row) => (
            <View key={row[0].label} style={styles.row}>
              {row.map(({ label, icon, act }) => (
                <CreateTile key={label} label={label} icon={icon} onPress={() => closeThenAct(createOptionsRef, act)} />
              ))}
              {row.length < IN_ROW && <View style={{ flex: IN_ROW - row.length }} />}
            </View>
          ))}
          <Button
            icon="plus-circle-outline"
            label="Create Progress Report"
            style={styles.report}
            onPress={() => closeThenAct(createOptionsRef, dailyReport.open)}
          />
        </View>
      </Sheet>
      <ProjectKindSheet control={projectKind} onPick={createProject} />
      {projectWork.pickers}
      <DprRbSheet_dpr ConfirmTodaysTaskStatusRbSheet={dailyReport} />
    </>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: space.s, paddingHorizontal: space.s, paddingBottom: space.l },
  row: { flexDirection: 'row' },
  report: { marginTop: 'auto', marginHorizontal: space.s },
});
