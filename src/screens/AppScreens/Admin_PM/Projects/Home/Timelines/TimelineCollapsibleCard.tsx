import { useState } from 'react';
import { CardBand, FoldingCard } from '@/components/tasks/list/FoldingCard';
import { TaskLine } from '@/components/tasks/list/TaskLine';
import { useOpenTask } from '@/components/tasks/list/useOpenTask';
import type { ProjectTimelineGroup, TimelineTask } from '@/domain/timelines/types';
import { useToday } from '@/services/clock';
import { capitalised } from '@/services/names';
import { useSignedInUserId } from '@/services/signedInUser';
import { type Band, fullDaysSinceEnd, type groupTasks, rowOf, titleOf, type View } from './grouping';

type Props = { data: ProjectTimelineGroup; tasks: ReturnType<typeof groupTasks>; selectedTab: View; projectName?: string };

const bands: Band[] = ['delayed', 'inProgress', 'upcoming'];

/** One timeline, with its tasks in the selected view. */
export function TimelineCollapsibleCard({ data, tasks, selectedTab, projectName }: Props) {
  const openTask = useOpenTask();
  const userId = useSignedInUserId();
  const today = useToday();
  const [open, setOpen] = useState(false);
  const { name, dates } = titleOf(data);

  const cameFrom = selectedTab === 'myTask' ? 'My Task' : 'overview';
  const drawRow = (band: Band) => (task: TimelineTask) => {
    const { isOwn, ...row } = rowOf(task, selectedTab, userId);
    return (
      <TaskLine
        key={task._id}
        {...row}
        startDate={task.startDate}
        endDate={task.endDate}
        about={[capitalised(task.taskType), ...(isOwn ? ['Assigned To You'] : [])]}
        daysLate={band === 'delayed' ? fullDaysSinceEnd(task, today) : undefined}
        issue={task.dependencies.length > 0 && 'chip'}
        background={isOwn ? '#F4F1F4' : undefined}
        onPress={() => openTask({ id: task._id, data: { ...task, projectName }, cameFrom })}
      />
    );
  };
  return (
    <FoldingCard title={name} detail={dates} open={open} onToggle={() => setOpen(!open)}>
      {bands.map((band) => (
        <CardBand key={band} standing={band} rows={tasks[band]} drawRow={drawRow(band)} />
      ))}
    </FoldingCard>
  );
}
