import type { RfiFacts, RfiRecord } from '../../src/domain/rfi/types.ts';
import type { ProjectTasksByKind, TaskRecord } from '../../src/domain/tasks/types.ts';
import { amountText, workOf } from '../../src/domain/tasks/work.ts';
import type { ProjectTimelineGroup } from '../../src/domain/timelines/types.ts';
import { type Caller, pickFields, reachProject } from '../access.ts';
import type { Stored } from '../database.ts';
import { fullNameOf } from '../people/users.ts';
import type { Project } from '../projects/records.ts';
import type { Timeline } from './records.ts';
import { assigneeOf, assignerOf, coveringTasks, isDone, isIssue, type StoredTask, tasksOf, timelinesOf } from './tasks.ts';

type NameField = 'taskName' | 'subTaskName' | 'dependencyName' | 'observationName';

/**
 * The field for the name in each kind of task, and the list that contains this kind. Other kinds have a `taskName` and no
 * list.
 */
const kinds: Record<string, { name?: NameField; list: keyof ProjectTasksByKind }> = {
  Todo: { list: 'todoTasks' },
  Timeline: { list: 'timelineTasks' },
  TimeSheet: { list: 'timesheetTasks' },
  SubTask: { name: 'subTaskName', list: 'subTasks' },
  Dependencies: { name: 'dependencyName', list: 'dependencyTasks' },
  'SubTask Dependencies': { name: 'dependencyName', list: 'subTaskDependencyTasks' },
  'Material Request': { list: 'materialRequestsTasks' },
  'Observation Task': { name: 'observationName', list: 'observationTasks' },
  Snaglist: { list: 'snagListTasks' },
  'QA/QC': { list: 'qaqcTasks' },
  'Approval Task': { list: 'approvalTasks' },
};

/**
 * Returns the fields that only requests for information have. The app expects other names for common fields, a due date,
 * and no planned dates.
 */
const rfiFields = ({ assignedTo, assignedBy, endDate }: Partial<StoredTask>, subject: string, rfi: RfiFacts): object =>
  ({
    ...rfi,
    subject,
    userId: assignedBy,
    assignee: assignedTo,
    dueDate: endDate,
    plannedDate: undefined,
    plannedEndDate: undefined,
  }) satisfies Partial<Record<keyof RfiRecord, unknown>>;

/** Returns the tasks of these projects, and functions that turn a task into a record as the app reads it. */
export function taskAnswers(caller: Caller, projects: (Project & Stored)[]) {
  const tasks = tasksOf(caller, projects);
  const parts = Map.groupBy(tasks, (task) => task.subTask_id ?? task.task_id);
  const projectNames = new Map(projects.map(({ _id, name }) => [_id, name]));

  /** Returns a task for a list: with its issues, and with its planned dates. */
  function listed({ name, startedAt, completedAt, firm: _firm, rfi, ...stored }: StoredTask): TaskRecord {
    const task = { ...stored, assignedBy: assignerOf(caller, stored) };
    const { taskType, assignedTo, assignedBy, startDate, endDate, notes, fileLink } = task;
    const issues = (parts.get(task._id) ?? []).filter(isIssue).map(listed);
    const assignedToName = fullNameOf(caller.database, assignedTo);
    return {
      ...task,
      [kinds[taskType]?.name ?? 'taskName']: name,
      projectName: projectNames.get(task.projectId),
      assignedToId: assignedTo,
      assignedToName,
      assignedByName: fullNameOf(caller.database, stored.assignedBy),
      plannedDate: startDate,
      plannedEndDate: endDate,
      totalWorkDone: Number(amountText(workOf(task).done)),
      actualDate: startedAt,
      actualEndDate: completedAt,
      brief: notes[0]?.text ?? '',
      ...(taskType === 'Material Request' &&
        ({ dueDate: endDate, assignee: { userId: assignedTo, name: assignedToName } } satisfies Partial<TaskRecord>)),
      ...(rfi && rfiFields(task, name, rfi)),
      ...((taskType === 'SubTask'
        ? {
            subTaskAssignedTo: assignedTo,
            subTaskAssignedBy: assignedBy,
            subTaskStartData: startDate,
            subTaskEndDate: endDate,
            subTaskNotes: notes,
            subTaskFileLink: fileLink,
            subTaskDependencies: issues,
          }
        : { dependencies: issues }) satisfies Partial<TaskRecord>),
    };
  }

  /**
   * Returns a task for a long list, with only the fields that rows, filters and search read. The task's screen shows these
   * until it has loaded the whole task.
   */
  function toRow(task: StoredTask): TaskRecord {
    const { _id, taskType, newTaskType, name, projectId, task_id, status, progress, priority, holdTask, featureName, startDate, endDate } = task;
    const { assignedTo, assignedBy, MaterialRequestId } = task;
    const assignedToName = fullNameOf(caller.database, assignedTo);
    const hasOpenIssue = parts.get(_id)?.some((part) => isIssue(part) && !isDone(part));
    const read: Partial<TaskRecord> = {
      _id,
      taskType,
      newTaskType,
      [kinds[taskType]?.name ?? 'taskName']: name,
      projectId,
      projectName: projectNames.get(projectId),
      task_id,
      assignedTo,
      assignedToName,
      assignedBy: assignerOf(caller, task),
      assignedByName: fullNameOf(caller.database, assignedBy),
      status,
      progress,
      priority,
      holdTask,
      featureName,
      startDate,
      endDate,
      ...(taskType === 'SubTask' && { subTaskStartData: startDate, subTaskEndDate: endDate }),
      ...(taskType === 'Material Request' && {
        MaterialRequestId,
        dueDate: endDate,
        assignee: { userId: assignedTo, name: assignedToName },
      }),
      // Rows only show whether there is an open issue.
      ...(hasOpenIssue && { dependencies: [{ status: 0 } as TaskRecord] }),
    };
    return read as TaskRecord;
  }

  /** Like `listed`, but also with the task's subtasks. */
  const withTree = (task: StoredTask): TaskRecord => ({
    ...listed(task),
    subTasks: (parts.get(task._id) ?? []).filter((part) => !isIssue(part)).map(listed),
  });

  return { tasks, listed, toRow, withTree };
}

/** Replaces the planned dates with those on which the work really began and ended. */
function withActualDates(record: TaskRecord): TaskRecord {
  const { actualDate, actualEndDate, startDate, endDate } = record;
  return {
    ...record,
    startDate: actualDate ?? startDate,
    endDate: actualEndDate ?? endDate,
    subTasks: record.subTasks?.map(withActualDates),
    dependencies: record.dependencies?.map(withActualDates),
    subTaskDependencies: record.subTaskDependencies?.map(withActualDates),
  };
}

/** Returns a task of any kind with everything that its screen shows. */
export function singleTask(caller: Caller, task: StoredTask): TaskRecord {
  const project = reachProject(caller, task.projectId);
  const { tasks, withTree } = taskAnswers(caller, [project]);
  const place = { _id: project._id, name: project.name };
  const predecessor = tasks.find(({ _id }) => _id === task.predecessorId);
  return {
    ...withActualDates(withTree(task)),
    // The app lets only this user report progress.
    assignedTo: assigneeOf(caller, task),
    projectId: task.taskType === 'Material Request' ? [place] : place,
    predecessorTaskDetails: predecessor && withTree(predecessor),
  };
}

/** Groups a project's tasks into one list for each kind. */
export const byKind = (tasks: TaskRecord[]): ProjectTasksByKind =>
  Object.groupBy(
    tasks.filter(({ taskType }) => taskType in kinds),
    ({ taskType }) => kinds[taskType].list,
  );

/** Returns a project's timelines, each with its tasks, their subtasks and their issues in one list. */
export function timelineGroups(caller: Caller, project: Project & Stored): ProjectTimelineGroup[] {
  const { tasks, listed } = taskAnswers(caller, [project]);
  const timelines = timelinesOf(caller, project).map((timeline) => coveringTasks(timeline, tasks));
  return timelines.map(({ _id, timelineName, startDate, endDate }) => ({
    _id: project._id,
    name: project.name,
    timelineDetails: { _id, timelineName, startDate, endDate },
    tasks: tasks
      .filter((task) => task.timelineId === _id)
      .map((task) => {
        const record = listed(task);
        return {
          ...record,
          projectId: task.projectId,
          startDate: task.startDate,
          endDate: task.endDate,
          assignedToId: task.assignedTo,
          dependencies: record.dependencies ?? record.subTaskDependencies ?? [],
        };
      }),
  }));
}

/** The fields of a task that clients may read: no notes, files or hours. */
const clientFields = [
  '_id', 'taskType', 'taskName', 'subTaskName', 'dependencyName', 'projectId', 'timelineId', 'assignedTo', 'status', 'progress',
  'startDate', 'endDate', 'subTaskStartData', 'subTaskEndDate',
] as const satisfies (keyof TaskRecord)[];

const forClient = (task: TaskRecord): TaskRecord =>
  ({
    ...pickFields(task, clientFields),
    subTasks: task.subTasks?.map(forClient),
    dependencies: task.dependencies?.map(forClient),
    subTaskDependencies: task.subTaskDependencies?.map(forClient),
  }) as TaskRecord;

export function timelineWithTasks(caller: Caller, timeline: Timeline & Stored) {
  const { tasks, withTree } = taskAnswers(caller, [reachProject(caller, timeline.projectId)]);
  const ofTimeline = tasks.filter((task) => task.timelineId === timeline._id && task.task_id === undefined).map(withTree);
  return { ...coveringTasks(timeline, tasks), timlineTasks: caller.user.isClient ? ofTimeline.map(forClient) : ofTimeline };
}
