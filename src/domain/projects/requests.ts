import { get, post, remove } from '@/services/operations';
import type { RequestResult } from '@/services/requests';
import { findUser, getClientDetails } from '@/services/userLookup';
import type { ProjectRecord, ProjectStatus } from './types';

export const PAGE_SIZE = 20;

/** One page of the projects of a status; the first is 1. */
export const getProjectsFunction = (userId: string, page: number, status: ProjectStatus) =>
  get('/api/projects/get-all-projects-app', { userId, status, state: 0, filter: 2, skip: page, limit: PAGE_SIZE });

/** One page of the projects of every status, for searching in. */
export const getProjectsToSearch = (userId: string, page: number) =>
  get('/api/projects/get-all-projects-app', { userId, status: 0, state: 0, filter: 0, skip: page, limit: PAGE_SIZE });

export const getProjectsCountFunction = (userId: string) => get('/api/projects/get-project-count', { userId });

export const getSearchProjectsFunction = (userId: string, name: string, status: ProjectStatus) =>
  post('/api/projects/search-project', { name }, { userId, status, type: 1 });

export const getActiveProjects = (userId: string) => get('/api/projects/get-active-projects', { userId });

/** "-" for a client whom nobody knows, or who has no e-mail address. */
export const getClientEmail = async (clientId: string): Promise<string> => (await findUser(clientId))?.email || '-';

export const getClientData = getClientEmail;

/** Whom a project is for; both texts are empty when it is for nobody. */
export async function getProjectClient(projectId: string): Promise<RequestResult<{ clientId: string; email: string }>> {
  const answer = await get('/api/projects/get-project-byId', { projectId });
  if (answer.error) return answer;
  const clientId = answer.data?.clientId ?? '';
  const client = clientId ? await getClientDetails(clientId) : 'error';
  return { ...answer, data: { clientId, email: client === 'error' ? '' : client.email } };
}

export const changeProjectStatus = (projectId: string, status: ProjectStatus) =>
  post('/api/projects/edit-status', { status }, { _id: projectId });

/** Marks a project as deleted. */
export async function deleteProjectFunction(userId: string, projectId: string): Promise<RequestResult<unknown>> {
  if (!projectId) return { error: new Error('no Project Created!!!') };
  return post('/api/projects/addEditProject', { id: projectId, isDeleted: true, userId });
}

export const deleteProject = (projectId: string) => remove('/api/projects/delete-project', { projectId });

/** The project as it is edited. */
export const getProjectToEdit = (projectId: string) => get('/api/projects/getProjects', { projectId });

export const getProject = (projectId: string) => get('/api/projects/get-specific-project', { id: projectId });

export const inviteClient = (projectId: string) => post('/api/projects/invite-client', { projectId }, { projectId });

/** The invitation as the project's own screen sends it. */
export const inviteClientAs = (userId: string, projectId: string) =>
  post('/api/projects/invite-client', undefined, { projectId, userId });

export type MemberProfile = { _id: string; fullName: string };

export const getMemberProfiles = (userIds: string[]) => post('/get-profiles-by-userids', { userIds });

export const getProjectNotifications = (userId: string, projectId: string) =>
  get('/api/notifications/get-notifications-By-ProjectID', { userId, projectId });

/** 1 when the firm has a project of that name. */
export const checkProjectName = (userId: string, name: string) =>
  post('/api/projects/check-project-name', { projectName: name.trim() }, { userId });

/** Who can work on a project, as that user sees the firm. */
export const getTeamMembers = (userId: string) => get('/api/enterprise/get-team-member', { userId });

/** A client as a new project brings them. */
export type NewClient = Parameters<typeof post<'/api/projects/addClient'>>[1];

/** With an invitation the client gets a mail. */
export const addClient = (userId: string, invited: boolean, client: NewClient) =>
  post('/api/projects/addClient', client, { flag: invited ? 1 : 0, userId });

export type NewProject = Parameters<typeof post<'/api/projects/save-all-data'>>[1];

export const createProject = (userId: string, project: NewProject, saveId: string) =>
  post('/api/projects/save-all-data', project, { userId }, saveId);

type Place = Parameters<typeof post<'/api/projects/edit-location'>>[1];

/** Changes what is given; the rest stays. */
export const editLocation = (projectId: string, changes: Place) =>
  post('/api/projects/edit-location', changes, { projectId });

type ClientDetails = Parameters<typeof post<'/user/edit-client-data'>>[1];

export const editClientData = (userId: string, client: ClientDetails) => post('/user/edit-client-data', client, { userId });

export const editProjectAdmin = (projectId: string, projectAdmin: string) =>
  post('/api/projects/edit-project', { projectAdmin }, { id: projectId });

export const editTeamMembers = (
  { _id, userId }: Pick<ProjectRecord, '_id' | 'userId'>,
  team: { teamMembers: string[]; newMembers: string[] },
) => post('/api/projects/edit-team-members/', team, { _id, userId });
