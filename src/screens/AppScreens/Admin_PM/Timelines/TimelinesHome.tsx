import { type RouteProp, useRoute } from '@react-navigation/native';
import { NotLoaded } from '@/components/lists/ListStates';
import { Screen } from '@/components/Screen';
import { NoTimeline } from '@/components/timelines/NoTimeline';
import { TimelineTaskTable } from '@/components/timelines/TimelineTaskTable';
import { getTimelines } from '@/domain/timelines/requests';
import type { TimelineRecord } from '@/domain/timelines/types';
import type { StaffRoutes } from '@/navigation/routes';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { usePageVisited } from '@/services/analytics';
import { listOf, useLoaded } from '@/services/loading';

/** Lists the timelines of a project. The user comes here from the tools, after picking the project. */
export function TimelinesHome() {
  const { projectId } = useRoute<RouteProp<StaffRoutes, 'Timelines_Home'>>().params;
  const timelines = useLoaded(projectId, () => getTimelines(projectId), listOf<TimelineRecord>, { atOnce: false });
  useReloadOnFocus(timelines);
  const { data } = timelines;
  usePageVisited('Timeline');
  return (
    <Screen title="Timeline">
      {!data && <NotLoaded of={timelines} />}
      {data && (data.length > 0 ? <TimelineTaskTable timelineArr={data} cameFrom="Tools" /> : <NoTimeline />)}
    </Screen>
  );
}
