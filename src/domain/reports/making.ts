import type { DprNote, DprState } from '@/store/dpr/types';
import { screenOf } from '../tasks/kinds';
import type { TreeItem } from '../tasks/tree';
import type { TaskRecord } from '../tasks/types';
import type { NewReport, ReportProject } from './types';

/** A project with a user's tasks in it. */
export type DprTaskGroup = { projectId: string; projectName: string; tasks: TaskRecord[] };

/** Reports leave out approvals: the user gives them on the screen of the quotation or file. */
const isApproval = (task: TaskRecord) => screenOf(task) === 'approval' || task.taskType === 'Approval Request';

/**
 * Returns the user's own tasks by project, sorted by the projects' names. Projects that the user picked but has no tasks in
 * come last.
 */
export function groupOwnTasks(tasks: TaskRecord[], picked: ReportProject[], userId: string): DprTaskGroup[] {
  const own = tasks.filter(
    (task) => !isApproval(task) && [task.assignedTo, task.assignedToId, task.subTaskAssignedTo].includes(userId),
  );
  const groups = [...Map.groupBy(own, ({ projectId }) => String(projectId))]
    .map(([projectId, ofProject]) => ({ projectId, projectName: ofProject[0].projectName ?? '', tasks: ofProject }))
    .sort((a, b) => (a.projectName < b.projectName ? -1 : Number(a.projectName > b.projectName)));
  const known = new Set(groups.map(({ projectId }) => projectId));
  const others = picked.filter(({ _id }) => !known.has(_id));
  return [...groups, ...others.map(({ _id, name }) => ({ projectId: _id, projectName: name, tasks: [] }))];
}

type ReportDraft = Pick<DprState, 'allUpdatedTasksArr' | 'materialRequestIdsObj'>;

/** Returns the report on all updated tasks. It leaves out material requests for projects without an updated task. */
export function reportOf(userId: string, { allUpdatedTasksArr, materialRequestIdsObj }: ReportDraft): NewReport {
  const projectId = Object.keys(allUpdatedTasksArr);
  return {
    userId,
    projectId,
    tasks: Object.values(allUpdatedTasksArr)
      .flat()
      .map(({ taskId, comment }) => ({ task: taskId, note: comment })),
    materialRequests: projectId.flatMap((id) => materialRequestIdsObj[id] ?? []),
  };
}

/** Returns a note on an item of a task's tree, in the form in which reports store it. */
export function noteOn({ level, ids: [task, part, issue] }: Pick<TreeItem, 'level' | 'ids'>, note: string): DprNote {
  const places = {
    MT: {},
    MTDT: { taskDependency: part },
    MTST: { subTasksId: part },
    MTSTDT: { subTasksId: part, subTaskDependency: issue },
  };
  return { task, ...places[level], note };
}
