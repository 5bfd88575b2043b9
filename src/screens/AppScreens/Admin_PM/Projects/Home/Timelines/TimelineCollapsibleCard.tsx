import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import type { ProjectTimelineGroup, TimelineTask } from '@/domain/projects/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useSignedInUserId } from '@/services/signedInUser';
import { useAppDispatch } from '@/store';
import { setTaskData } from '@/store/taskMan/actions';
import { colors, radius, space, tones, type } from '@/theme';
import { type Band, type View as Tab, groupTasks, titleOf } from './grouping';
import { TaskView } from './TaskView';

type Props = { data: ProjectTimelineGroup; selectedTab: Tab; projectName?: string };

const bands: { band: Band; label: string; tone: { color: string; backgroundColor: string } }[] = [
  { band: 'delayed', label: 'Delayed', tone: tones.red },
  { band: 'inProgress', label: 'In Progress', tone: tones.blue },
  { band: 'upcoming', label: 'Upcoming', tone: tones.violet },
];

/** One timeline; it shows as long as the chosen view has tasks of it. */
export function TimelineCollapsibleCard({ data, selectedTab, projectName }: Props) {
  const navigation = useStaffNavigation();
  const dispatch = useAppDispatch();
  const userId = useSignedInUserId();
  const [open, setOpen] = useState(false);
  const tasks = groupTasks(data, selectedTab, userId);
  const title = titleOf(data);
  if (bands.every(({ band }) => tasks[band].length === 0)) return null;

  const openTask = (task: TimelineTask) => {
    dispatch(setTaskData(task));
    navigation.navigate('TaskSpecificTab', {
      id: task._id,
      data: { ...task, projectName },
      cameFrom: selectedTab === 'myTask' ? 'My Task' : 'overview',
    });
  };
  return (
    <View style={styles.card}>
      <Pressable
        accessibilityRole="button"
        aria-expanded={open}
        style={styles.head}
        onPress={() => setOpen(!open)}
      >
        <Text style={styles.title}>
          {title.name}
          <Text style={styles.divider}> | </Text>
          {title.dates}
        </Text>
        <Icon name={open ? 'chevron-up' : 'chevron-down'} />
      </Pressable>
      {open &&
        bands
          .filter(({ band }) => tasks[band].length > 0)
          .map(({ band, label, tone }) => (
            <View key={band}>
              <Text style={[styles.band, tone]}>{`${label} | ${tasks[band].length}`}</Text>
              {tasks[band].map((task) => (
                <TaskView
                  key={task._id}
                  task={task}
                  band={band}
                  view={selectedTab}
                  userId={userId}
                  onPress={() => openTask(task)}
                />
              ))}
            </View>
          ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderColor: colors.line, borderRadius: radius.card, backgroundColor: colors.white, overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 56, padding: space.m },
  title: { ...type.label, flex: 1 },
  divider: { color: colors.outline },
  band: { ...type.small, paddingHorizontal: space.m, paddingVertical: space.xs },
});
