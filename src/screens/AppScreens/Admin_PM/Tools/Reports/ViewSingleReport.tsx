import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { NotLoaded } from '@/components/lists/ListStates';
import { Screen } from '@/components/Screen';
import { countByStatus } from '@/domain/reports/counts';
import { getReport } from '@/domain/reports/requests';
import type { ReportProject, TaskOfReport } from '@/domain/reports/types';
import { nameOf } from '@/domain/tasks/standing';
import type { StaffRoutes } from '@/navigation/routes';
import { useNow } from '@/services/clock';
import { listOf, recordWith, useLoaded } from '@/services/loading';
import { space } from '@/theme';
import { ReportedProject } from './components/ReportedProject';
import { StatusCard } from './components/StatusCard';

type Report = { createdAt: string; projects: (ReportProject & { tasks: TaskOfReport[] })[] };

/** Shows a sent report. Its tasks appear with their present progress. */
export function ViewSingleReport() {
  const navigation = useNavigation();
  const { reportId } = useRoute<RouteProp<StaffRoutes, 'ViewSingleReport'>>().params;
  const loaded = useLoaded(reportId, () => getReport(reportId), recordWith<Report>('projects'));
  const report = loaded.data;
  return (
    <Screen title="Daily Progress Report" right={<IconButton icon="close" label="Close" onPress={() => navigation.goBack()} />}>
      {report ? (
        <ScrollView contentContainerStyle={styles.content}>
          <PresentStatus report={report} />
          {report.projects.map(({ _id, name, tasks }) => (
            <ReportedProject
              key={_id}
              name={name}
              tasks={tasks.map((task) => ({
                ...task,
                name: nameOf(task),
                // Older records without files hold a text here instead of a list.
                files: listOf(task.fileLink)?.map(({ fileLink }) => fileLink) ?? [],
              }))}
            />
          ))}
        </ScrollView>
      ) : (
        <NotLoaded of={loaded} />
      )}
    </Screen>
  );
}

const MINUTE = 60_000;

/**
 * Counts the report's tasks by their status. The counts change while the report is open: a task becomes delayed when its
 * end has passed.
 */
function PresentStatus({ report: { createdAt, projects } }: { report: Report }) {
  const minutes = useNow((now) => Math.floor(now.getTime() / MINUTE));
  const tasks = projects.flatMap((project) => project.tasks);
  return <StatusCard date={createdAt} counts={countByStatus(tasks, new Date(minutes * MINUTE))} />;
}

const styles = StyleSheet.create({ content: { gap: space.xl, padding: space.l } });
