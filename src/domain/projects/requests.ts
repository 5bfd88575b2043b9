import { constants } from '@/services/constants';
import type { NotificationRecord } from '@/services/notifications/types';
import { type RequestResult, deleteReq, getReq, postReq } from '@/services/requests';
import { url } from '@/services/url';
import { findUser, getClientDetails } from '@/services/userLookup';
import type {
  ActiveProject,
  NewClient,
  NewProject,
  ProjectCounts,
  ProjectRecord,
  ProjectStatus,
  TeamMemberEntry,
} from './types';

const { PMT_BASE, B2B_BASE, NOTIFY_BASE } = constants;

export const PAGE_SIZE = 20;

/** One page of the projects of a status; the first is 1. */
export const getProjectsFunction = (userId: string, page: number, status: ProjectStatus) =>
  getReq<ProjectRecord[]>(
    url(PMT_BASE, '/api/projects/get-all-projects-app', {
      userId,
      status,
      state: 0,
      filter: 2,
      skip: page,
      limit: PAGE_SIZE,
    }),
  );

/** One page of the projects of every status, for searching in. */
export const getProjectsToSearch = (userId: string, page: number) =>
  getReq<ProjectRecord[]>(
    url(PMT_BASE, '/api/projects/get-all-projects-app', {
      userId,
      status: 0,
      state: 0,
      filter: 0,
      skip: page,
      limit: PAGE_SIZE,
    }),
  );

export const getProjectsCountFunction = (userId: string) =>
  getReq<ProjectCounts>(url(PMT_BASE, '/api/projects/get-project-count', { userId }));

export const getSearchProjectsFunction = (userId: string, name: string, status: ProjectStatus) =>
  postReq<ProjectRecord[]>(url(PMT_BASE, '/api/projects/search-project', { userId, status, type: 1 }), { name });

export const getActiveProjects = (userId: string) =>
  getReq<ActiveProject[]>(url(PMT_BASE, '/api/projects/get-active-projects', { userId }));

/** "-" for a client whom nobody knows, or who has no e-mail address. */
export const getClientEmail = async (clientId: string): Promise<string> => (await findUser(clientId))?.email || '-';

export const getClientData = getClientEmail;

/** Whom a project is for; both texts are empty when it is for nobody. */
export async function getProjectClient(projectId: string): Promise<RequestResult<{ clientId: string; email: string }>> {
  const answer = await getReq<{ clientId?: string }>(url(PMT_BASE, '/api/projects/get-project-byId', { projectId }));
  if (answer.error) return answer;
  const clientId = answer.data?.clientId ?? '';
  const client = clientId ? await getClientDetails(clientId) : 'error';
  return { ...answer, data: { clientId, email: client === 'error' ? '' : client.email } };
}

export const changeProjectStatus = (projectId: string, status: ProjectStatus) =>
  postReq<ProjectRecord>(url(PMT_BASE, '/api/projects/edit-status', { _id: projectId }), { status });

/** Marks a project as deleted. */
export async function deleteProjectFunction(userId: string, projectId: string): Promise<RequestResult<unknown>> {
  if (!projectId) return { error: new Error('no Project Created!!!') };
  return postReq(url(PMT_BASE, '/api/projects/addEditProject'), { id: projectId, isDeleted: true, userId });
}

export const deleteProject = (projectId: string) =>
  deleteReq(url(PMT_BASE, '/api/projects/delete-project', { projectId }));

/** The project as it is edited. */
export const getProjectToEdit = (projectId: string) =>
  getReq<{ projects?: ProjectRecord[] }>(url(PMT_BASE, '/api/projects/getProjects', { projectId }));

export const getProject = (projectId: string) =>
  getReq<ProjectRecord | null>(url(PMT_BASE, '/api/projects/get-specific-project', { id: projectId }));

export const inviteClient = (projectId: string) =>
  postReq(url(PMT_BASE, '/api/projects/invite-client', { projectId }), { projectId });

/** The invitation as the project's own screen sends it. */
export const inviteClientAs = (userId: string, projectId: string) =>
  postReq(url(PMT_BASE, '/api/projects/invite-client', { projectId, userId }));

export type MemberProfile = { _id: string; fullName: string };

export const getMemberProfiles = (userIds: string[]) =>
  postReq<{ data?: MemberProfile[] }>(url(B2B_BASE, '/get-profiles-by-userids'), { userIds });

export const getProjectNotifications = (userId: string, projectId: string) =>
  getReq<NotificationRecord[]>(
    url(NOTIFY_BASE, '/api/notifications/get-notifications-By-ProjectID', { userId, projectId }),
  );

/** 1 when the firm has a project of that name. */
export const checkProjectName = (userId: string, name: string) =>
  postReq<{ status?: number }>(url(PMT_BASE, '/api/projects/check-project-name', { userId }), { projectName: name.trim() });

/** Who can work on a project, as that user sees the firm. */
export const getTeamMembers = (userId: string) =>
  getReq<{ data?: TeamMemberEntry[] }>(url(B2B_BASE, '/api/enterprise/get-team-member', { userId }));

/** With an invitation the client gets a mail. */
export const addClient = (userId: string, invited: boolean, client: NewClient) =>
  postReq<{ _id: string }>(url(PMT_BASE, '/api/projects/addClient', { flag: invited ? 1 : 0, userId }), client);

export const createProject = (userId: string, project: NewProject) =>
  postReq<ProjectRecord>(url(PMT_BASE, '/api/projects/save-all-data', { userId }), project);

type Place = Partial<Pick<ProjectRecord, 'name' | 'location' | 'city' | 'userId' | 'latitude' | 'longitude'>>;

/** Changes what is given; the rest stays. */
export const editLocation = (projectId: string, changes: Place) =>
  postReq(url(PMT_BASE, '/api/projects/edit-location', { projectId }), changes);

export const editClientData = (userId: string, client: Record<string, string>) =>
  postReq(url(B2B_BASE, '/user/edit-client-data', { userId }), client);

export const editProjectAdmin = (projectId: string, projectAdmin: string) =>
  postReq(url(PMT_BASE, '/api/projects/edit-project', { id: projectId }), { projectAdmin });

export const editTeamMembers = (
  { _id, userId }: Pick<ProjectRecord, '_id' | 'userId'>,
  team: { teamMembers: string[]; newMembers: string[] },
) => postReq(url(PMT_BASE, '/api/projects/edit-team-members/', { _id, userId }), team);
