import { SelectField } from '@/components/fields/PickerFields';
import { emptyMenuText } from '@/components/lists/ListStates';
import { tryAgain } from '@/services/loading';
import type { EditorProps, Project, ProjectPicking } from '../editor';

type Props = ProjectPicking & Pick<EditorProps, 'momDetails'>;

export function ProjectField({ projects, selectProject, momDetails: { projectId } }: Props) {
  const rows = projects.data ?? [];
  return (
    <SelectField
      label="Select Project"
      search
      rows={rows}
      text={({ name }: Project) => name}
      value={rows.find(({ _id }) => _id === projectId)}
      missing={projectId === ''}
      emptyText={emptyMenuText(projects, 'No Projects To Show')}
      onOpen={() => tryAgain(projects)}
      onPick={selectProject}
    />
  );
}
