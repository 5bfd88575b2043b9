import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import type { FeatureKind } from '@/components/FeatureIcon';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { DprRbSheet_dpr } from '@/components/reports/DprRbSheet_dpr';
import type { LeadRecord } from '@/domain/leads/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useLater } from '@/services/timing';
import { space } from '@/theme';
import { CreateTile } from './CreateTile';
import { ProjectKindSheet } from './ProjectKindSheet';
import { ProjectPicker } from './ProjectPicker';
import { TaskPicker } from './TaskPicker';
import { useCreateLists } from './useCreateLists';

type Option = { label: string; icon: FeatureKind; act: () => void };

/** Everything that a staff member can start from anywhere on the staff home. */
export function CreateProjectOptionsBottomsheet({ createOptionsRef }: { createOptionsRef: SheetControl }) {
  const navigation = useStaffNavigation();
  const later = useLater();
  const { projects, leads } = useCreateLists();
  const projectKind = useSheet();
  const taskPicker = useSheet();
  const materialPicker = useSheet();
  const rfiPicker = useSheet();
  const dailyReport = useSheet();

  /** Only the first press on a sheet counts: the next ones meet it closing. */
  const closeThenAct = (sheet: SheetControl, act: () => void) => {
    if (sheet.phase() !== 'open') return;
    sheet.close();
    later(500, act);
  };

  const createMoms = (type: string) =>
    navigation.navigate('CreateMoms', { projectId: '', moms: [], type, cameFrom: 'Footer' });

  const pickForTask = () => {
    taskPicker.open();
    void projects.reload();
  };
  const pickForMaterial = () => {
    materialPicker.open();
    void projects.reload();
    void leads.reload();
  };

  const rows: Option[][] = [
    [
      { label: 'Lead', icon: 'leads', act: () => navigation.navigate('Add_Lead', { addNewLead: true, leadDetails: [] }) },
      { label: 'Project', icon: 'projects', act: projectKind.open },
      { label: 'Notes', icon: 'notes', act: () => createMoms('Notes') },
      { label: 'MOM', icon: 'mom', act: () => createMoms('Minutes') },
    ],
    [
      { label: 'Task', icon: 'tasks', act: pickForTask },
      { label: 'Issue', icon: 'issues', act: () => navigation.navigate('addOutsideIssue') },
      { label: 'Material Request', icon: 'material', act: pickForMaterial },
      { label: 'RFI', icon: 'rfi', act: rfiPicker.open },
    ],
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
      <TaskPicker
        control={taskPicker}
        projects={projects}
        leads={leads}
        onPick={(projectId, projectName) => {
          navigation.navigate('Create_Task_V2', { projectId, projectName });
          taskPicker.close();
        }}
      />
      <ProjectPicker
        control={materialPicker}
        projects={projects}
        onPick={({ _id, name }) => {
          navigation.navigate('Material_Request', { projectId: _id, projectName: name });
          materialPicker.close();
        }}
      />
      <ProjectPicker
        control={rfiPicker}
        projects={projects}
        onPick={({ _id, name }) => {
          rfiPicker.close();
          navigation.navigate('CreateRfi', { projectId: _id, projectName: name });
        }}
      />
      <DprRbSheet_dpr ConfirmTodaysTaskStatusRbSheet={dailyReport} />
    </>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: space.s, paddingHorizontal: space.s, paddingBottom: space.l },
  row: { flexDirection: 'row' },
  report: { marginTop: 'auto', marginHorizontal: space.s },
});
