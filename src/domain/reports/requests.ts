import { listOf } from '@/services/loading';
import { get, post } from '@/services/operations';
import { readAnswer } from '@/services/requests';
import { getUsers } from '@/services/userLookup';
import type { NewReport, ProjectReport } from './types';

/** Loads the user's own reports, latest last. */
export const getReports = (userId: string) => get('/api/daily-report/get-daily-report', { userId });

/** Loads a report with its tasks as they are now, by project. Reverses the order in which the services return the tasks. */
export async function getReport(dprId: string) {
  const report = readAnswer(await get('/api/daily-report/get-dpr-by-id', { dprId }), ({ createdAt, projectId, tasks }) => ({
    createdAt,
    // The services may return an empty entry for a deleted project.
    projects: projectId.filter(Boolean),
    idsArray: tasks.map(({ task }) => task).filter(Boolean),
  }));
  if (report.error) return report;
  const { createdAt, projects, idsArray } = report.data;
  return readAnswer(await post('/api/timelines2/get-all-task-for-dr', { idsArray }), (found) => {
    const tasks = found.toReversed();
    const tasksOf = (projectId: string) => tasks.filter((task) => task.projectId === projectId);
    return { createdAt, projects: projects.map((project) => ({ ...project, tasks: tasksOf(project._id) })) };
  });
}

export const saveReport = (report: NewReport | ProjectReport, saveId: string) =>
  post('/api/daily-report/save-report', report, {}, saveId);

/** Loads the active projects. */
export const getRunningProjects = (userId: string) =>
  get('/api/projects/get-all-projects', { userId, status: 1, state: 0, filter: 0 });

export const getOwnProjects = async (userId: string) =>
  readAnswer(await get('/api/projects/getProjects', { userId }), ({ projects }) => listOf(projects));

/** Loads everybody who works on these projects, each person once, without the user `butNot`. */
export async function getMembersOfProjects(projectIds: string[], butNot: string) {
  const found = readAnswer(await post('/api/projects/get-projects-members', projectIds), listOf);
  if (found.error) return found;
  const members = new Set(found.data.flatMap((project) => project.members ?? []));
  const userIds = [...members].filter((userId) => userId && userId !== butNot);
  return getUsers(userIds);
}

/** Loads the user's open tasks, by project. */
export const getTasksToReport = (userId: string) => get('/api/daily-report/get-my-tasks', { userId });

/** Loads the tasks in these projects, whoever their assignee is. */
export const getTasksOfProjectsToReport = (projectId: string[]) =>
  post('/api/timelines2/get-tasks-by-projectId', { projectId });
