import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardBand, FoldingCard } from '@/components/tasks/list/FoldingCard';
import type { DprProjectTasks, TaskToReport } from '@/domain/reports/types';
import { space } from '@/theme';
import { DprTaskUpdateCard } from './DprTaskUpdateCard';

type Props = { data: DprProjectTasks; taskUpdateFunction: (task: object) => void };

/** A project with the user's delayed, running and upcoming tasks. */
export function ProjectExpandableCard({ data, taskUpdateFunction }: Props) {
  const { projectName, delayedTasks, inProgressTasks, upcomingTasks } = data;
  const [open, setOpen] = useState(false);
  const drawRow = (task: TaskToReport) => (
    <View key={task._id} style={styles.task}>
      <DprTaskUpdateCard data={task} taskUpdateFunction={taskUpdateFunction} />
    </View>
  );
  return (
    <FoldingCard
      title={projectName}
      detail={delayedTasks.length + inProgressTasks.length + upcomingTasks.length}
      open={open}
      onToggle={() => setOpen(!open)}
    >
      <CardBand standing="delayed" rows={delayedTasks} drawRow={drawRow} />
      <CardBand standing="inProgress" rows={inProgressTasks} drawRow={drawRow} />
      <CardBand standing="upcoming" rows={upcomingTasks} drawRow={drawRow} />
    </FoldingCard>
  );
}

const styles = StyleSheet.create({ task: { padding: space.s } });
