import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchBar2 } from '@/components/fields/searchBars';
import { LoadedList } from '@/components/lists/LoadedList';
import { ScreenHeader } from '@/components/ScreenHeader';
import { getActiveProjects } from '@/domain/projects/requests';
import type { ActiveProject } from '@/domain/projects/types';
import type { StaffRoutes } from '@/navigation/routes';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { holds } from '@/services/textFilter';
import { colors, space } from '@/theme';
import { NoProject } from '@/components/NoProject';
import { ROW_HEIGHT, SelectProjectCard } from './SelectProjectCard';

/** Asks for the project that a tool is to open for. */
export function SelectProject() {
  const { cameFrom } = useRoute<RouteProp<StaffRoutes, 'Select_Project'>>().params;
  const userId = useSignedInUserId();
  const [wanted, setWanted] = useState('');
  const projects = useLoaded(userId, () => getActiveProjects(userId), listOf<ActiveProject>);

  return (
    <View style={styles.page}>
      <ScreenHeader title="Select a Project" />
      <View style={styles.search}>
        <SearchBar2 placeholder="Search Here" searchFunction={setWanted} />
      </View>
      <LoadedList
        list={projects}
        rows={projects.data?.filter(({ name }) => holds(name, wanted))}
        drawRow={(project) => <SelectProjectCard project={project} cameFrom={cameFrom} />}
        rowHeight={ROW_HEIGHT}
        empty={<NoProject />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  search: { paddingHorizontal: space.l, paddingBottom: space.s },
});
