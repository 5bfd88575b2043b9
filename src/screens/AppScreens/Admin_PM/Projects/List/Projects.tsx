import { useFocusEffect } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { PagedList, usePager, usePages } from '@/components/lists/PagedList';
import { NoProject } from '@/components/NoProject';
import { useSheet } from '@/components/overlay/Sheet';
import { getProjectsCountFunction, getProjectsFunction, PAGE_SIZE } from '@/domain/projects/requests';
import { type LoadedPart, loadProjectsToSearch } from '@/domain/projects/search';
import { statuses } from '@/domain/projects/statuses';
import type { ProjectCounts, ProjectEditRecord, ProjectRecord, ProjectStatus } from '@/domain/projects/types';
import { useOpenProject } from '@/navigation/useOpenProject';
import { usePageVisited } from '@/services/analytics';
import { recordWith } from '@/services/loading';
import { logFailure, readAnswer } from '@/services/requests';
import { useRight, useSignedInUserId } from '@/services/signedInUser';
import { colors, space } from '@/theme';
import { EditProjectModal, EditProjectModal2 } from '../Edit/EditProjectModal';
import { CARD_HEIGHT, ProjectFolderCard } from './ProjectFolderCard';
import { ProjectOptionsSheet } from './ProjectOptionsSheet';
import { ProjectOptionsUpdatedSheet } from './ProjectOptionsUpdatedSheet';

type Props = {
  featuresList: string[];
  setAllProjectsToSearch: (projects: ProjectRecord[], extent: LoadedPart) => void;
};

const countOf: Record<ProjectStatus, keyof ProjectCounts> = { 1: 'active', 2: 'inActive', 3: 'completed' };

/** The signed-in user's projects, one status at a time. */
export function Projects({ featuresList, setAllProjectsToSearch }: Props) {
  const openProject = useOpenProject();
  const userId = useSignedInUserId();
  const [status, setStatus] = useState<ProjectStatus>(1);
  const pager = usePager(String(status), (page) => getProjectsFunction(userId, page, status));
  const [counts, setCounts] = useState<ProjectCounts>();
  const [uncounted, setUncounted] = useState(false);
  const [chosen, setChosen] = useState<ProjectRecord>();
  const [edited, setEdited] = useState<ProjectEditRecord>();
  const [editing, setEditing] = useState<'project' | 'team'>();
  const options = useSheet();
  const mayEdit = useRight('pmt', 'edit');
  const openOptions = (project: ProjectRecord) => {
    setChosen(project);
    options.open();
  };
  const updated = useSheet();
  const { count: pages, rows } = usePages(pager);

  const loadCounts = async () => {
    const { data, error } = readAnswer(await getProjectsCountFunction(userId), recordWith<ProjectCounts>('active'));
    if (error) logFailure('Error while counting the projects : ', error);
    else setCounts(data);
    setUncounted(error !== undefined);
  };
  // If the counts couldn't be loaded, a full last page means that more projects may follow.
  const more = counts ? counts[countOf[status]] > pages * PAGE_SIZE : uncounted && rows.length === pages * PAGE_SIZE;

  usePageVisited('Projects');
  // Runs when the screen gets the focus, and again when the user selects another chip, since each chip has its own `pager`.
  useFocusEffect(() => {
    void loadCounts();
    void pager.again();
  });
  useFocusEffect(() => {
    let here = true;
    void loadProjectsToSearch(userId, () => here, setAllProjectsToSearch);
    return () => void (here = false);
  });

  const edit = (part: 'project' | 'team') => (project: ProjectEditRecord) => {
    setEdited(project);
    setEditing(part);
  };
  const modal = { data: edited, setData: setEdited, setOpen: () => setEditing(undefined), successRef: updated };

  const open = ({ _id, name, clientId, startDate, endDate }: ProjectRecord) =>
    openProject({
      projectId: _id,
      projectName: name,
      featuresList,
      clientInfo: clientId,
      projectStartDate: startDate,
      projectEndDate: endDate,
    });

  return (
    <View style={styles.page}>
      <View style={styles.chips}>
        <Chips
          inset={space.m}
          chipsArr={statuses}
          selectedIndex={status - 1}
          setSelectedIndex={(at) => setStatus(statuses[at].code)}
        />
      </View>
      <PagedList
        pager={pager}
        more={more}
        rowHeight={CARD_HEIGHT}
        drawRow={(project) => (
          <ProjectFolderCard
            project={project}
            onOpen={open}
            onOptions={mayEdit ? openOptions : undefined}
          />
        )}
        empty={<NoProject />}
        onRefresh={() => {
          void loadCounts();
          void pager.refresh();
        }}
      />
      {chosen && (
        <ProjectOptionsSheet
          sheetRef={options}
          data={chosen}
          type={status}
          update={() => void pager.first()}
          onEditProject={edit('project')}
          onEditMembers={edit('team')}
        />
      )}
      <EditProjectModal {...modal} open={editing === 'project'} update={() => void pager.first()} />
      <EditProjectModal2 {...modal} open={editing === 'team'} />
      <ProjectOptionsUpdatedSheet sheetRef={updated} msg="Project Updated Successfully" />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  chips: { paddingVertical: space.xs },
});
