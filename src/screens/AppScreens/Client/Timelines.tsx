import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, Text } from 'react-native';
import { NotLoaded } from '@/components/lists/ListStates';
import { Screen } from '@/components/Screen';
import { TimelineTaskTable } from '@/components/timelines/TimelineTaskTable';
import { getTimelines } from '@/domain/timelines/requests';
import type { TimelineRecord } from '@/domain/timelines/types';
import type { ClientRoutes } from '@/navigation/routes';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { listOf, useLoaded } from '@/services/loading';
import { colors, type } from '@/theme';

const sharedOnes = (timelines: TimelineRecord[]) => listOf(timelines)?.filter(({ isSharedWithClient }) => isSharedWithClient);

/** Shows the timelines that the firm shares with the client. */
export function Timelines() {
  const { projectId } = useRoute<RouteProp<ClientRoutes, 'Timelines'>>().params;
  const list = useLoaded(projectId, () => getTimelines(projectId), sharedOnes, { atOnce: false });
  useReloadOnFocus(list);
  return (
    <Screen title="Timelines">
      {!list.data ? (
        <NotLoaded of={list} />
      ) : list.data.length > 0 ? (
        <TimelineTaskTable timelineArr={list.data} cameFrom="client" />
      ) : (
        <Text style={styles.none}>No timelines to show</Text>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ none: { ...type.body, margin: 'auto', color: colors.grey } });
