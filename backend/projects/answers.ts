import type { ActiveProject, ProjectRecord } from '../../src/domain/projects/types.ts';
import { DAY } from '../../src/services/days.ts';
import { type Caller, recordsOf } from '../access.ts';
import type { Comment } from '../comments/records.ts';
import { approvalTasks, filesToApprove } from '../dashboard/figures.ts';
import type { Stored } from '../database.ts';
import { allFiles } from '../drawings/entries.ts';
import type { Mom } from '../minutes/records.ts';
import { fullNameOf, type User } from '../people/users.ts';
import { tasksOf } from '../tasks/tasks.ts';
import type { Project } from './records.ts';

const WEEK = 7 * DAY;

/** Returns a project's tasks, files and comments, and the time of the latest change in the project. */
function contentsOf(caller: Caller, project: Project & Stored) {
  const within = {
    tasks: tasksOf(caller, [project]),
    files: allFiles(caller, [project]),
    comments: recordsOf<Comment>(caller, 'comments', [project]),
  };
  const published = recordsOf<Mom>(caller, 'moms', [project]).filter(({ isDraft }) => !isDraft);
  const changes = [project, ...within.tasks, ...within.files, ...within.comments, ...published].map(({ updatedAt }) => updatedAt);
  return { ...within, latestUpdatedAt: changes.reduce((latest, change) => (change > latest ? change : latest)) };
}

/**
 * Returns projects for the lists from which users pick one. The app loads these on every visit, often over a slow
 * connection on site, so they have few fields.
 */
export function activeAnswers(caller: Caller, projects: (Project & Stored)[]): ActiveProject[] {
  return projects.map((project) => {
    const { _id, name, location, city } = project;
    return { _id, name, location, city, updatedAt: contentsOf(caller, project).latestUpdatedAt };
  });
}

/** Returns projects as the app reads them, with the names of their people and the number of new entries. */
export function projectAnswers(caller: Caller, projects: (Project & Stored)[]): ProjectRecord[] {
  const { database } = caller;
  const isNew = ({ createdAt }: Stored) => Date.now() - Date.parse(createdAt) < WEEK;

  return projects.map((project) => {
    const client = database.get<User>('users', project.clientId);
    const { latestUpdatedAt, ...within } = contentsOf(caller, project);
    const members = new Set([project.projectAdmin, ...project.teamMembers]);
    return {
      // Users enter no other due date.
      endDate: project.expectedDeliveryDate,
      ...project,
      clientName: client?.fullName ?? '',
      clientEmail: client?.email ?? '',
      projectAdminName: fullNameOf(database, project.projectAdmin),
      projectMembers: [
        ...[...members].map((_id) => ({ _id, isClient: false })),
        ...(client ? [{ _id: client._id, isClient: true }] : []),
      ],
      latestUpdatedAt,
      newApprovalsCount: filesToApprove(within.files, within.tasks).length + approvalTasks(within.tasks).length,
      newTasksCount: within.tasks.filter(isNew).length,
      newCommentsCount: within.comments.filter(isNew).length,
    };
  });
}
