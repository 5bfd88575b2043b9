import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SearchField } from '@/components/fields/SearchField';
import { NoneFound } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { NoProject } from '@/components/NoProject';
import { Screen } from '@/components/Screen';
import { getActiveProjects } from '@/domain/projects/requests';
import type { ActiveProject } from '@/domain/projects/types';
import type { StaffRoutes } from '@/navigation/routes';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { containsText } from '@/services/textFilter';
import { withLoader } from '@/services/withLoader';
import { space } from '@/theme';
import { ROW_HEIGHT, SelectProjectCard } from './SelectProjectCard';

/** Asks the user for which project to open a tool. */
export function SelectProject() {
  const { cameFrom } = useRoute<RouteProp<StaffRoutes, 'Select_Project'>>().params;
  const userId = useSignedInUserId();
  const [wanted, setWanted] = useState('');
  const projects = useLoaded(userId, () => withLoader(() => getActiveProjects(userId)), listOf<ActiveProject>);

  return (
    <Screen title="Select a Project">
      <SearchField left="magnify" placeholder="Search Here" value={wanted} onChangeText={setWanted} style={styles.search} />
      <LoadedList
        list={projects}
        rows={projects.data?.filter(({ name }) => containsText(name, wanted))}
        drawRow={(project) => <SelectProjectCard project={project} cameFrom={cameFrom} />}
        rowHeight={ROW_HEIGHT}
        empty={projects.data?.length ? <NoneFound by="search" /> : <NoProject />}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  search: { marginHorizontal: space.l, marginBottom: space.s },
});
