import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormScroll } from '@/components/fields/FormScroll';
import { SearchField } from '@/components/fields/SearchField';
import { LoadedList } from '@/components/lists/LoadedList';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { StepFoot } from '@/components/reports/StepFoot';
import { Screen } from '@/components/Screen';
import { getTasksToReport } from '@/domain/reports/requests';
import type { DprProjectTasks } from '@/domain/reports/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { useLater } from '@/services/timing';
import { space, tagColors, type } from '@/theme';
import { Answer, ColumnHeadings, TaskCard } from './components/parts';
import { ProjectExpandableCard } from './components/ProjectExpandableCard';
import { issues, upcoming } from './sample';
import { useReportNavigation } from './useReportNavigation';

/** The first step of a daily report, in which the user updates their tasks. The questions after it show sample data. */
export function DailyProjectReport() {
  const navigation = useReportNavigation();
  const userId = useSignedInUserId();
  const list = useLoaded(userId, () => getTasksToReport(userId), listOf<DprProjectTasks>, { atOnce: false });
  const [updated, setUpdated] = useState(false);
  const facing = useSheet();
  const stating = useSheet();
  const later = useLater();
  useReloadOnFocus(list);

  const report = () => navigation.navigate('ReportScreen');
  const projects = list.data?.filter(
    ({ delayedTasks, inProgressTasks, upcomingTasks }) => delayedTasks.length + inProgressTasks.length + upcomingTasks.length > 0,
  );
  return (
    <Screen title="Update Task">
      <View style={styles.head}>
        <SearchField left="magnify" placeholder="Search" />
        <ColumnHeadings />
      </View>
      <View style={styles.list}>
        <LoadedList
          list={list}
          rows={projects}
          drawRow={(project) => <ProjectExpandableCard data={project} taskUpdateFunction={() => setUpdated(true)} />}
          empty={<Text style={styles.empty}>No Projects</Text>}
          style={styles.projects}
        />
      </View>
      <StepFoot
        back={{ label: 'Previous', onPress: () => navigation.goBack() }}
        next={{ label: 'Next', disabled: !updated, onPress: facing.open }}
      />
      <Sheet control={facing} title="Are you facing any issues with">
        <View style={styles.sheet}>
          <Text style={styles.chip}>{`Upcoming | ${upcoming.length}`}</Text>
          {upcoming.map((name) => (
            <View key={name} style={styles.row}>
              <Text style={styles.name}>{name}</Text>
              <Button kind="outlined" label="Y" onPress={() => {}} />
              <Button kind="outlined" label="N" onPress={() => {}} />
            </View>
          ))}
        </View>
        <StepFoot
          back={{ label: 'Skip & Generate', onPress: () => facing.close(report) }}
          next={{ label: 'Next', onPress: () => facing.close(() => later(300, stating.open)) }}
        />
      </Sheet>
      <Sheet control={stating} title="State issue you are facing?">
        <FormScroll contentStyle={styles.sheet}>
          {issues.map(({ name, days, about }) => (
            <TaskCard
              key={name}
              title={name}
              aside={
                <>
                  <Text style={type.small}>{days}</Text>
                  <Text style={type.small}>{about}</Text>
                </>
              }
            >
              <Answer placeholder="Type Your Issue" multiline />
            </TaskCard>
          ))}
        </FormScroll>
        <StepFoot
          back={{ label: 'Previous', onPress: () => stating.close(() => later(300, facing.open)) }}
          next={{ label: 'Generate', onPress: () => stating.close(report) }}
        />
      </Sheet>
    </Screen>
  );
}

const styles = StyleSheet.create({
  head: { gap: space.m, paddingHorizontal: space.l, paddingBottom: space.s },
  list: { flex: 1 },
  projects: { gap: space.s, paddingHorizontal: space.l, paddingBottom: space.l },
  empty: { ...type.body, padding: space.xl, textAlign: 'center' },
  sheet: { gap: space.m, padding: space.l, paddingTop: 0 },
  chip: { ...type.small, alignSelf: 'flex-start', paddingHorizontal: space.s, paddingVertical: space.xs, ...tagColors.violet },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { ...type.body, flex: 1, minWidth: 0 },
});
