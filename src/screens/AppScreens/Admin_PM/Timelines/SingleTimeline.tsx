import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { IconButton } from '@/components/buttons/IconButton';
import { NotLoaded } from '@/components/lists/ListStates';
import { Screen } from '@/components/Screen';
import { getTimeline } from '@/domain/timelines/requests';
import type { TimelineTree } from '@/domain/timelines/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { listOf, useLoaded } from '@/services/loading';
import { colors } from '@/theme';
import { GanttView } from './GanttView';
import { TaskTable } from './TaskTable';

const treeOf = (body: TimelineTree) => (listOf(body.timlineTasks) ? body : undefined);

/** Shows a timeline's tasks, as a table or as a chart. */
export function SingleTimeline() {
  const { timeline, cameFrom } = useRoute<RouteProp<StaffRoutes, 'Single_Timeline'>>().params;
  const navigation = useStaffNavigation();
  const { _id, timelineName } = timeline;
  const tree = useLoaded(_id, () => getTimeline(_id), treeOf, { atOnce: false });
  const { data } = tree;
  const [asChart, setAsChart] = useState(false);
  const isClient = cameFrom === 'client';
  // Reload when the user comes back from the editor.
  useReloadOnFocus(tree);

  return (
    <Screen
      title={timelineName}
      ground={isClient ? colors.white : '#F6EDFF'}
      right={
        <>
          <IconButton
            icon={asChart ? 'format-list-bulleted' : 'chart-gantt'}
            label={asChart ? 'Show as list' : 'Show as chart'}
            onPress={() => setAsChart(!asChart)}
          />
          {!isClient && (
            <IconButton
              icon="pencil-outline"
              label="Edit timeline"
              onPress={() => navigation.navigate('Edit_Single_Timeline', { timeline })}
            />
          )}
        </>
      }
    >
      {!data && <NotLoaded of={tree} />}
      {data && (asChart ? <GanttView data={data} /> : <TaskTable tasks={data.timlineTasks} />)}
    </Screen>
  );
}
