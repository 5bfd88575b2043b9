import { type SheetControl, useSheet } from '@/components/overlay/Sheet';
import type { FeatureKind } from '@/domain/features';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { ProjectPicker } from './ProjectPicker';
import { TaskPicker } from './TaskPicker';
import { useCreateLists } from './useCreateLists';

export type CreateOption = { label: string; icon: FeatureKind; act: () => void };

/**
 * Returns the options for creating something in a project, and the pickers that then ask for the project. The component has
 * to render `pickers` beside the sheet with the options, not in it.
 */
export function useProjectWork() {
  const navigation = useStaffNavigation();
  const { projects, leads } = useCreateLists();
  const taskPicker = useSheet();
  const materialPicker = useSheet();
  const rfiPicker = useSheet();

  const pickProject = (picker: SheetControl) => {
    picker.open();
    void projects.reload();
  };
  const pickForMaterial = () => {
    pickProject(materialPicker);
    void leads.reload();
  };

  const options: CreateOption[] = [
    { label: 'Task', icon: 'tasks', act: () => pickProject(taskPicker) },
    { label: 'Issue', icon: 'issues', act: () => navigation.navigate('addOutsideIssue') },
    { label: 'Material Request', icon: 'material', act: pickForMaterial },
    { label: 'RFI', icon: 'rfi', act: () => pickProject(rfiPicker) },
  ];
  const pickers = (
    <>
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
    </>
  );
  return { options, pickers };
}
