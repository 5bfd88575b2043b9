import { constants } from '@/services/constants';
import { listOf } from '@/services/loading';
import { getReq, postReq, readAnswer } from '@/services/requests';
import { saveHeader } from '@/services/saveId';
import { url } from '@/services/url';
import { getUsers } from '@/services/userLookup';
import type { TaskRecord } from '../tasks/types';
import type {
  DprProjectTasks,
  DprReport,
  NewReport,
  ProjectReport,
  ReportProject,
  SingleReport,
  TaskOfReport,
} from './types';

const { PMT_BASE } = constants;

/** The user's own, the latest last. */
export const getReports = (userId: string) =>
  getReq<DprReport[]>(url(PMT_BASE, '/api/daily-report/get-daily-report', { userId }));

/** One report with its tasks as they stand now, by project, the latest answered first. */
export async function getReport(dprId: string) {
  const report = readAnswer(
    await getReq<SingleReport>(url(PMT_BASE, '/api/daily-report/get-dpr-by-id', { dprId })),
    ({ createdAt, projectId, tasks }) => ({
      createdAt,
      // A project that is gone leaves an empty place.
      projects: projectId.filter(Boolean),
      idsArray: tasks.map(({ task }) => task).filter(Boolean),
    }),
  );
  if (report.error) return report;
  const { createdAt, projects, idsArray } = report.data;
  return readAnswer(await postReq<TaskOfReport[]>(url(PMT_BASE, '/api/timelines2/get-all-task-for-dr'), { idsArray }), (found) => {
    const tasks = found.toReversed();
    const tasksOf = (projectId: string) => tasks.filter((task) => task.projectId === projectId);
    return { createdAt, projects: projects.map((project) => ({ ...project, tasks: tasksOf(project._id) })) };
  });
}

export const saveReport = (report: NewReport | ProjectReport, saveId: string) =>
  postReq(url(PMT_BASE, '/api/daily-report/save-report'), report, undefined, saveHeader(saveId));

/** The projects that are being worked on. */
export const getRunningProjects = (userId: string) =>
  getReq<ReportProject[]>(url(PMT_BASE, '/api/projects/get-all-projects', { userId, status: 1, state: 0, filter: 0 }));

/** All of the user's projects. */
export const getOwnProjects = async (userId: string) =>
  readAnswer(await getReq<{ projects?: ReportProject[] }>(url(PMT_BASE, '/api/projects/getProjects', { userId })), ({ projects }) =>
    listOf(projects),
  );

/** Who works on these projects, each person once, but not this one. */
export async function getMembersOfProjects(projectIds: string[], butNot: string) {
  const found = readAnswer(
    await postReq<{ members?: string[] }[]>(url(PMT_BASE, '/api/projects/get-projects-members'), projectIds),
    listOf,
  );
  if (found.error) return found;
  const members = new Set(found.data.flatMap((project) => project.members ?? []));
  const userIds = [...members].filter((userId) => userId && userId !== butNot);
  return getUsers(userIds);
}

/** What the user has to do, by project. */
export const getTasksToReport = (userId: string) =>
  getReq<DprProjectTasks[]>(url(PMT_BASE, '/api/daily-report/get-my-tasks', { userId }));

/** Everybody's tasks in these projects. */
export const getTasksOfProjectsToReport = (projectId: string[]) =>
  postReq<TaskRecord[]>(url(PMT_BASE, '/api/timelines2/get-tasks-by-projectId'), { projectId });
