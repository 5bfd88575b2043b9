import { type ReactElement, useEffect, useEffectEvent } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { companyDetails } from '@/companyDetails';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { getClientFiles, getClientTasks, getPortalCounts, getTimelineProgress } from '@/domain/portal/requests';
import type { ClientTask, TimelineProgress } from '@/domain/portal/types';
import { useFocusedAppReturn } from '@/navigation/useArrival';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { listOf, type Loaded, useLoaded } from '@/services/loading';
import { colors, radius, space, tagColors, touch, type } from '@/theme';
import { countDrawings } from './figures';
import { ProjectName } from '@/components/portal/ProjectName';
import { type CurrentProject, OfProject } from '@/components/portal/OfProject';
import { FileSummary, ProjectSummary, TaskSummary, TimelineSummary } from './summaries';

type Props = { project: CurrentProject; onMenu: () => void };

/** The first screen of the client portal, with a summary of the client's project. */
export const ClientHome = ({ project, onMenu }: Props) => (
  <View style={styles.page}>
    <View style={styles.header}>
      <IconButton icon="menu" label="Menu" color={colors.text} onPress={onMenu} />
      <View style={styles.names}>
        <Image source={companyDetails.proLogo} accessibilityLabel={companyDetails.name} resizeMode="contain" style={styles.logo} />
        <ProjectName style={styles.project} />
      </View>
      <View style={styles.balance} />
    </View>
    <OfProject project={project}>{(projectId) => <Summaries projectId={projectId} onGone={project.reload} />}</OfProject>
  </View>
);

function Summaries({ projectId, onGone }: { projectId: string; onGone: () => void }) {
  const onFocus = { atOnce: false };
  const counts = useLoaded(projectId, () => getPortalCounts(projectId), (body) => listOf(body) && (body[0] ?? {}), onFocus);
  const files = useLoaded(projectId, () => getClientFiles(projectId), (body) => listOf(body) && countDrawings(body), onFocus);
  const timelines = useLoaded(projectId, () => getTimelineProgress(projectId), listOf<TimelineProgress>, onFocus);
  const tasks = useLoaded(projectId, () => getClientTasks(projectId), listOf<ClientTask>, onFocus);
  // The client may have approved something on another screen.
  useReloadOnFocus(counts);
  useReloadOnFocus(files);
  useReloadOnFocus(timelines);
  useReloadOnFocus(tasks);
  useFocusedAppReturn(() => [counts, files, timelines, tasks].forEach(({ reload }) => void reload()));

  const isGone = Boolean(counts.refusal);
  const leaveProject = useEffectEvent(onGone);
  // The firm has deleted the project, or removed the client from it: show their next one.
  useEffect(() => {
    if (isGone) leaveProject();
  }, [isGone]);

  const missing = [counts, files, timelines, tasks].filter(({ data, failed }) => failed && !data);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {projectId === '' && <Text style={type.body}>The firm has no project with you at the moment.</Text>}
      <Text accessibilityRole="header" style={type.title}>
        Project Summary
      </Text>
      {missing.length > 0 && (
        <View style={styles.failed}>
          <Text style={styles.failedText}>Some figures could not be loaded</Text>
          <Button kind="outlined" label="Try again" style={styles.again} onPress={() => missing.forEach(({ reload }) => void reload())} />
        </View>
      )}
      <Figures of={counts}>
        <ProjectSummary counts={counts.data} />
      </Figures>
      <TimelineSummary timelines={timelines.data} />
      <Figures of={files}>
        <FileSummary counts={files.data} />
      </Figures>
      <Figures of={tasks}>
        <TaskSummary tasks={tasks.data} />
      </Figures>
    </ScrollView>
  );
}

type FiguresProps = { of: Pick<Loaded<unknown>, 'data' | 'failed'>; children: ReactElement };

/** While a summary loads, shows its zeros pale, so that the client doesn't take them for the real figures. */
const Figures = ({ of: { data, failed }, children }: FiguresProps) =>
  data ? (
    children
  ) : (
    !failed && (
      <View accessible accessibilityRole="progressbar" accessibilityLabel="Loading" style={styles.pale}>
        {children}
      </View>
    )
  );

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 56, paddingHorizontal: space.xs },
  names: { flex: 1, alignItems: 'center' },
  logo: { width: 140, height: 32 },
  project: { textAlign: 'center' },
  balance: { width: touch },
  content: { gap: space.l, padding: space.l },
  pale: { opacity: 0.3 },
  failed: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m, borderRadius: radius.card, backgroundColor: tagColors.red.backgroundColor },
  failedText: { ...type.body, flex: 1, color: tagColors.red.color },
  again: { minHeight: touch, backgroundColor: colors.white },
});
