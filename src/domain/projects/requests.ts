import { changeLatest } from '@/services/changeLatest';
import { recordWith } from '@/services/loading';
import { mergeEdits } from '@/services/mergeEdits';
import { get, post, remove } from '@/services/operations';
import { readAnswer, type RequestResult } from '@/services/requests';
import { findUser, getClientDetails } from '@/services/userLookup';
import type { ProjectRecord, ProjectStatus } from './types';

export const PAGE_SIZE = 20;

/** Loads one page of the projects with this status. The first page is 1. */
export const getProjectsFunction = (userId: string, page: number, status: ProjectStatus) =>
  get('/api/projects/get-all-projects-app', { userId, status, state: 0, filter: 2, skip: page, limit: PAGE_SIZE });

/** Loads one page of all projects, whatever their status, for the search. */
export const getProjectsToSearch = (userId: string, page: number) =>
  get('/api/projects/get-all-projects-app', { userId, status: 0, state: 0, filter: 0, skip: page, limit: PAGE_SIZE });

export const getProjectsCountFunction = (userId: string) => get('/api/projects/get-project-count', { userId });

export const getSearchProjectsFunction = (userId: string, name: string, status: ProjectStatus) =>
  post('/api/projects/search-project', { name }, { userId, status, type: 1 });

export const getActiveProjects = (userId: string) => get('/api/projects/get-active-projects', { userId });

/** Returns "-" for an unknown client, and for one without an e-mail address. */
export const getClientEmail = async (clientId: string): Promise<string> => (await findUser(clientId))?.email || '-';

export const getClientData = getClientEmail;

export type ProjectClient = { clientId: string; email: string; isInvited: boolean };

export const NOT_INVITED = 'The client can’t see this yet: nobody has invited them. “Invite Client” is in the project’s menu.';

/** Loads the client of a project. Both texts are empty when the project has no client. */
export async function getProjectClient(projectId: string): Promise<RequestResult<ProjectClient>> {
  const answer = await get('/api/projects/get-project-byId', { projectId });
  if (answer.error) return answer;
  const clientId = answer.data?.clientId ?? '';
  const client = clientId ? await getClientDetails(clientId) : 'error';
  const { email, joinStatus } = client === 'error' ? { email: '' } : client;
  return { ...answer, data: { clientId, email, isInvited: joinStatus !== 0 } };
}

export const changeProjectStatus = (projectId: string, status: ProjectStatus) =>
  post('/api/projects/edit-status', { status }, { _id: projectId });

/** Marks a project as deleted. */
export async function deleteProjectFunction(userId: string, projectId: string): Promise<RequestResult<unknown>> {
  if (!projectId) return { error: new Error('no Project Created!!!') };
  return post('/api/projects/addEditProject', { id: projectId, isDeleted: true, userId });
}

/** The requests of the list of projects, under one name. */
export const projectApis = {
  getProjectsFunction,
  getProjectsCountFunction,
  getSearchProjectsFunction,
  getClientEmail,
  getClientData,
  changeProjectStatus,
  deleteProjectFunction,
};

export const deleteProject = (projectId: string) => remove('/api/projects/delete-project', { projectId });

/** Loads a project with the fields that its editor needs. `projects` in the answer holds only this one. */
export const getProjectToEdit = (projectId: string) => get('/api/projects/getProjects', { projectId });

export const getProject = (projectId: string) => get('/api/projects/get-specific-project', { id: projectId });

export const inviteClient = (projectId: string, saveId: string) =>
  post('/api/projects/invite-client', { projectId }, { projectId }, saveId);

/** Does the same as `inviteClient`, with the parameters that the project's home screen has. */
export const inviteClientFromProjectHome = (userId: string, projectId: string, saveId: string) =>
  post('/api/projects/invite-client', undefined, { projectId, userId }, saveId);

export type MemberProfile = { _id: string; fullName: string };

export const getMemberProfiles = (userIds: string[]) => post('/get-profiles-by-userids', { userIds });

export const getProjectNotifications = (userId: string, projectId: string) =>
  get('/api/notifications/get-notifications-By-ProjectID', { userId, projectId });

/** Checks a name for a new project. The answer's `status` is 1 if the firm already has a project with this name. */
export const checkProjectName = (userId: string, name: string) =>
  post('/api/projects/check-project-name', { projectName: name.trim() }, { userId });

/** Loads the colleagues who can work on a project, as this user may see them. */
export const getTeamMembers = (userId: string) => get('/api/enterprise/get-team-member', { userId });

/** The client's details from the form for a new project. */
export type NewClient = Parameters<typeof post<'/api/projects/addClient'>>[1];

/** Adds a client. With `invited` the services also mail them an invitation. */
export const addClient = (userId: string, invited: boolean, client: NewClient, saveId: string) =>
  post('/api/projects/addClient', client, { flag: invited ? 1 : 0, userId }, saveId);

export type NewProject = Parameters<typeof post<'/api/projects/save-all-data'>>[1];

export const createProject = (userId: string, project: NewProject, saveId: string) =>
  post('/api/projects/save-all-data', project, { userId }, saveId);

type Place = Parameters<typeof post<'/api/projects/edit-location'>>[1];

/** Changes only the given fields. */
export const editLocation = (projectId: string, changes: Place) =>
  post('/api/projects/edit-location', changes, { projectId });

type ClientDetails = Parameters<typeof post<'/user/edit-client-data'>>[1];

export const editClientData = (userId: string, client: ClientDetails) => post('/user/edit-client-data', client, { userId });

export const editProjectAdmin = (projectId: string, projectAdmin: string) =>
  post('/api/projects/edit-project', { projectAdmin }, { id: projectId });

/**
 * Saves which members the user has added to a project's team and removed from it. `read` is the team that the form had
 * loaded: what colleagues have changed in the team since then stays.
 */
export const editTeamMembers = ({ _id, userId, teamMembers: read }: Pick<ProjectRecord, '_id' | 'userId' | 'teamMembers'>, edited: string[]) =>
  changeLatest(
    async () => readAnswer(await getProject(_id), recordWith<ProjectRecord>('teamMembers')),
    ({ teamMembers }, seen) => {
      const team = { teamMembers: mergeEdits(teamMembers, read, edited), newMembers: edited.filter((id) => !read.includes(id)) };
      return post('/api/projects/edit-team-members/', team, { _id, userId }, undefined, seen);
    },
  );
