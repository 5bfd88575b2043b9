import dayjs from 'dayjs';
import {
  type Groups,
  type Notice,
  admins,
  client,
  itemReceivers,
  mainReceiver,
  mainReceiverAndTeam,
  notificationServiceFunction,
  prepareNotice,
  projectAdmin,
  sender,
  superAdmins,
} from '@/services/notifications';
import type { ProjectRecord } from './types';

const featureName = 'Project Management';
const now = () => dayjs().format('D MMMM YYYY, h:mm A');

type CreatedProject = {
  projectId: string;
  projectName: string;
  projectAdmin: string;
  projectAdminName: string;
  /** The client's details from here to `email`, as the user typed them. */
  firstName: string;
  lastName: string;
  clientName: string;
  email: string;
  fromLead: boolean;
};

export const notifyProjectCreated = ({ projectName, firstName, lastName, clientName, email, ...project }: CreatedProject) =>
  notificationServiceFunction({
    featureName,
    action: project.fromLead ? 'New Project -> From Lead' : 'New Project -> New Project',
    projectId: project.projectId,
    projectName,
    receiverId: project.projectAdmin,
    to: {
      reciever: mainReceiver,
      sender,
      admin: admins,
      superAdmin: superAdmins,
      client: { emails: () => [email] },
    },
    texts: ({ me: { fullName }, recipients: { companyName } }) => {
      const notice = { leadName: `${firstName} ${lastName}`, projectName, userName: fullName, username: fullName };
      return {
        subject: { projectName },
        body: { projectName, Sender: fullName, companyName, clientName, projectOwner: project.projectAdminName },
        bell: notice,
        push: notice,
      };
    },
  });

type Project = Pick<ProjectRecord, '_id' | 'name'>;

const about = ({ _id, name }: Project) => ({ featureName, projectId: _id, projectName: name });

export const notifyClientInvited = (project: Project & Pick<ProjectRecord, 'clientId'>) =>
  notificationServiceFunction({
    ...about(project),
    action: 'Invite client',
    receiverId: project.clientId,
    to: { reciever: mainReceiver, sender, admin: admins, superAdmin: superAdmins, projectAdmin },
    texts: ({ me: { fullName }, receiver }) => {
      const values = { projectName: project.name, clientName: receiver.name, Sender: fullName, sender: fullName };
      return { subject: { projectName: project.name }, body: values, bell: values, push: values };
    },
  });

const everybody: Groups = {
  reciever: mainReceiverAndTeam,
  sender,
  admin: admins,
  superAdmin: superAdmins,
  client,
};

const statusWords = { 1: 'Active', 2: 'Inactive', 3: 'Completed' } as const;

export const notifyProjectMarked = (
  project: Project & Pick<ProjectRecord, 'projectAdmin' | 'status'>,
  newStatus: (typeof statusWords)[1 | 2 | 3],
) =>
  notificationServiceFunction({
    ...about(project),
    action: `Mark as ${newStatus}`,
    receiverId: project.projectAdmin,
    to: everybody,
    texts: ({ me: { fullName } }) => {
      const projectName = project.name;
      const oldStatus = statusWords[project.status] ?? '';
      return {
        subject: { projectName },
        body: { projectName, oldStatus, newStatus, Sender: fullName, sender: fullName, Date: now() },
        bell: { projectName },
        push: { projectName },
      };
    },
  });

/**
 * Looks up the receivers before the project is deleted, as the services don't name them afterwards. Call the returned
 * function after the deletion: it sends the notice.
 */
export const prepareDeletionNotice = (project: Project & Pick<ProjectRecord, 'projectAdmin'>) =>
  prepareNotice({
    ...about(project),
    action: 'Delete Project',
    receiverId: project.projectAdmin,
    to: everybody,
    texts: ({ me: { fullName } }) => {
      const projectName = project.name;
      return {
        subject: { projectName },
        body: { projectName, Sender: fullName, sender: fullName, Date: now() },
        bell: { projectName },
        push: { projectName },
      };
    },
  });

export const notifyProjectAdminSaved = (project: Project, adminId: string) =>
  notificationServiceFunction({
    ...about(project),
    action: 'Save',
    receiverId: adminId,
    to: itemReceivers,
    texts: ({ me: { fullName }, recipients: { companyName } }) => {
      const projectName = project.name;
      const notice = { projectName, username: fullName, userName: fullName };
      return {
        subject: { projectName },
        body: { projectName, Sender: fullName, companyName, Date: now() },
        bell: notice,
        push: notice,
      };
    },
  });

/** The project whose team has changed. `projectOwner` is the name of its admin. */
type TeamOf = Project & Pick<ProjectRecord, 'clientName'> & { projectOwner: string };

const memberNotice = ({ clientName, projectOwner, ...project }: TeamOf, memberId: string, action: string): Notice => ({
  ...about(project),
  action,
  receiverId: memberId,
  to: itemReceivers,
  texts: ({ me: { fullName }, recipients: { companyName }, receiver: { name } }) => {
    const projectName = project.name;
    const notice = { projectName, username: fullName, userName: fullName, Name: name };
    return {
      subject: { projectName },
      body: { projectName, Sender: fullName, username: fullName, companyName, User: name, Name: name, clientName, projectOwner },
      bell: notice,
      push: notice,
    };
  },
});

export const notifyMemberAdded = (project: TeamOf, memberId: string) =>
  notificationServiceFunction(memberNotice(project, memberId, 'New-Project -> Next -> Next -> Submit'));
export const notifyMemberRemoved = (project: TeamOf, memberId: string) =>
  notificationServiceFunction(memberNotice(project, memberId, 'Edit Team member'));
