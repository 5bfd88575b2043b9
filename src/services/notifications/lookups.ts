import { listInData } from '../loading';
import { get, post } from '../operations';
import { logFailure } from '../requests';
import { userIdParam } from '../signedInUser';
import { findUser, getUsers } from '../userLookup';
import type { NotificationTemplate } from './types';

export type UserSummary = {
  name: string;
  companyName: string;
  email: string;
  isSuperAdmin: boolean;
  isAdmin: boolean;
};

/** The people to whom a notice can go besides those that its screen knows. */
export type ProjectRecipients = {
  companyName: string;
  adminIds: string[];
  adminEmails: string[];
  superAdminIds: string[];
  superAdminEmails: string[];
  teamIds: string[];
  /** This field and those below are empty without a project. */
  projectAdmin: string;
  /** Always empty: the project's admin is notified in the app, not by mail. */
  projectAdminEmail: string;
  clientEmail: string;
  clientName: string;
};

type Contact = { _id: string; fullName: string; email: string };

/** Returns the notification templates that the services hold for an action, or undefined if they can't be loaded. */
export async function findTemplates(featureName: string, action: string): Promise<NotificationTemplate[] | undefined> {
  const { data, error } = await post('/api/notifications/get-specific-feature-notification', { featureName }, userIdParam());
  if (error) logFailure('Error while getting Notification CTAs : ', error);
  return Array.isArray(data) ? data.filter(({ CTA }) => CTA === action) : undefined;
}

export const getNotificationCta = async (featureName: string, action: string) => (await findTemplates(featureName, action)) ?? [];

export async function getUserDetails(userId: string): Promise<UserSummary> {
  const user = userId ? await findUser(userId) : undefined;
  return {
    name: user?.fullName ?? '',
    companyName: user?.companyName ?? '',
    email: user?.email ?? '',
    isSuperAdmin: user?.isSuperAdmin ?? false,
    isAdmin: user?.isAdmin ?? false,
  };
}

export async function getAdminsIds(projectId = ''): Promise<ProjectRecipients> {
  const found: ProjectRecipients = {
    companyName: '',
    adminIds: [],
    adminEmails: [],
    superAdminIds: [],
    superAdminEmails: [],
    teamIds: [],
    projectAdmin: '',
    projectAdminEmail: '',
    clientEmail: '',
    clientName: '',
  };
  const [project, profile] = await Promise.all([
    projectId ? get('/api/projects/get-specific-project', { id: projectId }) : undefined,
    get('/user/profile'),
  ]);
  if (project?.error) logFailure("Error while getting a notice's project : ", project.error);
  if (profile.error) logFailure("Error while getting a notice's company : ", profile.error);

  if (project?.data?.projectAdmin) {
    found.projectAdmin = project.data.projectAdmin;
    const client = await getUserDetails(project.data.clientId ?? '');
    found.clientEmail = client.email;
    found.clientName = client.name;
  }
  const { CompanySettingDetails, admins = [], superAdmins = [], teamMembers = [] } = profile.data?.data ?? {};
  return {
    ...found,
    companyName: CompanySettingDetails?.companyName ?? '',
    adminIds: admins.map(({ _id }) => _id),
    adminEmails: admins.map(({ email }) => email),
    superAdminIds: superAdmins.map(({ _id }) => _id),
    superAdminEmails: superAdmins.map(({ email }) => email),
    teamIds: teamMembers,
  };
}

export async function getUsersDataByIds(userIds: string[]): Promise<{ teamData: Contact[]; emails: string[] }> {
  const { data, error } = await getUsers(userIds);
  if (error) logFailure('Error while getting users : ', error);
  const users = listInData(data) ?? [];
  return {
    teamData: users.map(({ _id, fullName, email }) => ({ _id, fullName, email })),
    emails: users.map(({ email }) => email).filter(Boolean),
  };
}

/** Returns the users with these e-mail addresses, or undefined if they can't be loaded. */
export async function findUsersByEmails(emails: string[]): Promise<Contact[] | undefined> {
  const { data, error } = await post('/user/get-user-details-by-emailId', { emails });
  if (error) {
    logFailure('Error while getting users by their addresses : ', error);
    return undefined;
  }
  // Some accounts services wrap the list in `data` twice.
  const found = data.data as Contact[] | { data?: Contact[] } | undefined;
  return (Array.isArray(found) ? found : found?.data) ?? [];
}

export const getUsersByEmails = async (emails: string[]) => (await findUsersByEmails(emails)) ?? [];
