import { type RouteProp, useRoute } from '@react-navigation/native';
import { FailedState, LoadingRows } from '@/components/lists/ListStates';
import { Screen } from '@/components/Screen';
import { NoTimeline } from '@/components/timelines/NoTimeline';
import { TimelineTaskTable } from '@/components/timelines/TimelineTaskTable';
import { getTimelines } from '@/domain/timelines/requests';
import type { TimelineRecord } from '@/domain/timelines/types';
import type { StaffRoutes } from '@/navigation/routes';
import { usePageVisited } from '@/services/analytics';
import { listOf, useLoaded } from '@/services/loading';

/** The timelines of a project that was picked from the tools. */
export function TimelinesHome() {
  const { projectId } = useRoute<RouteProp<StaffRoutes, 'Timelines_Home'>>().params;
  const { data, failed, reload } = useLoaded(projectId, () => getTimelines(projectId), listOf<TimelineRecord>);
  usePageVisited('Timeline');
  return (
    <Screen title="Timeline">
      {!data && (failed ? <FailedState onRetry={() => void reload()} /> : <LoadingRows />)}
      {data && (data.length > 0 ? <TimelineTaskTable timelineArr={data} cameFrom="Tools" /> : <NoTimeline />)}
    </Screen>
  );
}
