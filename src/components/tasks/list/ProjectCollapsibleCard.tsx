import { type Ref, useState } from 'react';
import type { ViewInstance } from 'react-native';
import { getProjectTasks } from '@/domain/tasks/requests';
import { type ProjectStanding, groupInProject } from '@/domain/tasks/standing';
import type { ProjectTaskGroup, TaskListFlag, TaskRecord } from '@/domain/tasks/types';
import { useToday } from '@/services/clock';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { CardBand, FoldingCard } from './FoldingCard';
import { TaskRow } from './TaskRow';
import { useOpenTask } from './useOpenTask';

/** The ids of the project whose card the user opened last, and of the task opened last. */
export type LastPosition = { group: string; id: string };

type Props = {
  data: Pick<ProjectTaskGroup, 'projectId' | 'projectName'>;
  /** The tasks that the card counts. It also lists them until it has loaded its own. */
  tasks: TaskRecord[];
  /** Which tasks the card loads when the user opens it. A daily report sets none: it passes all its tasks as `tasks`. */
  flag?: TaskListFlag;
  cameFrom?: 'DPR';
  /** Returns the tasks that the card lists. Default: all. */
  filter?: (tasks: TaskRecord[]) => TaskRecord[];
  lastPosition: LastPosition;
  setLastPosition: (position: LastPosition) => void;
  /** Ref to the row of the task opened last, or to the opened card if no task is marked. */
  landing?: Ref<ViewInstance>;
};

const standings: ProjectStanding[] = ['delayed', 'inProgress', 'upcoming', 'completed'];
const nowhere: LastPosition = { group: '', id: '' };
const allTasks = (tasks: TaskRecord[]) => tasks;

/** A card with the tasks of one project, grouped by state. */
export function ProjectCollapsibleCard({ data, tasks, flag, cameFrom, filter = allTasks, ...place }: Props) {
  const { lastPosition, setLastPosition, landing } = place;
  const { projectId, projectName } = data;
  const userId = useSignedInUserId();
  const openTask = useOpenTask();
  const today = useToday();
  const isLast = lastPosition.group === projectId;
  const [open, setOpen] = useState(isLast);
  // `tasks` show at once. The loaded tasks then replace them, until the whole list of projects loads again.
  const fresh = useLoaded(
    projectId,
    () => getProjectTasks(projectId, flag ?? 0),
    (body: TaskRecord[]) => listOf(body) && { of: data, tasks: body },
    { atOnce: false },
  );

  const toggle = () => {
    setOpen(!open);
    setLastPosition(open ? nowhere : { ...lastPosition, group: projectId });
    if (!open && flag !== undefined) void fresh.reload();
  };
  const isOwn = ({ assignedTo, assignedToId, subTaskAssignedTo }: TaskRecord) =>
    [assignedTo, assignedToId, subTaskAssignedTo].includes(userId);
  const press = (task: TaskRecord) => {
    setLastPosition({ ...lastPosition, id: task._id });
    openTask({ id: task._id, data: task, projectId: task.projectId, projectName: task.projectName, cameFrom });
  };

  const drawRow = (standing: ProjectStanding) => (task: TaskRecord) => {
    const marked = task._id === lastPosition.id;
    return (
      <TaskRow
        key={task._id}
        ref={marked ? landing : undefined}
        task={task}
        showsDelay={standing === 'delayed'}
        issue="icon"
        marked={marked}
        // The screen of an overdue task needs the project's name.
        onPress={() => press(standing === 'delayed' ? { ...task, projectId: { _id: projectId, name: projectName } } : task)}
      />
    );
  };
  const drawBands = () => {
    const groups = groupInProject(filter(fresh.data?.of === data ? fresh.data.tasks : tasks), today);
    return standings.map((standing) => (
      <CardBand key={standing} standing={standing} rows={groups[standing]} drawRow={drawRow(standing)} />
    ));
  };
  return (
    <FoldingCard
      ref={isLast && lastPosition.id === '' ? landing : undefined}
      title={projectName}
      detail={cameFrom ? tasks.filter(isOwn).length : tasks.length}
      open={open}
      onToggle={toggle}
      busy={fresh.loading}
    >
      {open && drawBands()}
    </FoldingCard>
  );
}
