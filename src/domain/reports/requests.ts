import { listOf } from '@/services/loading';
import { get, post } from '@/services/operations';
import { readAnswer } from '@/services/requests';
import { getUsers } from '@/services/userLookup';
import type { NewReport, ProjectReport } from './types';

/** The user's own, the latest last. */
export const getReports = (userId: string) => get('/api/daily-report/get-daily-report', { userId });

/** One report with its tasks as they stand now, by project, the latest answered first. */
export async function getReport(dprId: string) {
  const report = readAnswer(await get('/api/daily-report/get-dpr-by-id', { dprId }), ({ createdAt, projectId, tasks }) => ({
    createdAt,
    // A project that is gone leaves an empty place.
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

/** The projects that are being worked on. */
export const getRunningProjects = (userId: string) =>
  get('/api/projects/get-all-projects', { userId, status: 1, state: 0, filter: 0 });

/** All of the user's projects. */
export const getOwnProjects = async (userId: string) =>
  readAnswer(await get('/api/projects/getProjects', { userId }), ({ projects }) => listOf(projects));

/** Who works on these projects, each person once, but not this one. */
export async function getMembersOfProjects(projectIds: string[], butNot: string) {
  const found = readAnswer(await post('/api/projects/get-projects-members', projectIds), listOf);
  if (found.error) return found;
  const members = new Set(found.data.flatMap((project) => project.members ?? []));
  const userIds = [...members].filter((userId) => userId && userId !== butNot);
  return getUsers(userIds);
}

/** What the user has to do, by project. */
export const getTasksToReport = (userId: string) => get('/api/daily-report/get-my-tasks', { userId });

/** Everybody's tasks in these projects. */
export const getTasksOfProjectsToReport = (projectId: string[]) =>
  post('/api/timelines2/get-tasks-by-projectId', { projectId });
