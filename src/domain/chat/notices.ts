import {
  type Group,
  companyReceivers,
  findTemplates,
  notificationServiceFunction,
  prepareNotice,
  groupOf,
} from '@/services/notifications';
import { isTemporary } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { getRoomData } from './requests';
import type { ChatMessage, MemberDetails, RoomData } from './types';

const featureName = 'Chat';

/** Returns who is notified of a message: the current members of its room, except its sender. */
export const notifiedMembers = ({ memberDetails, removedMembers }: Pick<RoomData, 'memberDetails' | 'removedMembers'>, sender?: string) =>
  memberDetails.filter(({ _id }) => _id !== sender && !removedMembers.some(({ userId }) => userId === _id));

/**
 * Notifies the other people in a room of a stored message, but not of files: the services tell the client of these. If it
 * returns false, call it again with the same `saveId`: nobody is notified twice.
 */
export async function notifyMessage(message: ChatMessage, saveId: string): Promise<boolean> {
  if (message.fileLink.length > 0) return true;
  const { data: room, error } = await getRoomData(message.room);
  // If the services refuse the request, the room is gone and there is nobody to notify.
  if (error) return !isTemporary(error);
  const templates = await findTemplates(featureName, 'Message');
  if (!templates) return false;
  const people = notifiedMembers(room, signedInUserId());
  // Only channels of a project have a project name.
  const { projectName } = room;
  const name = projectName || people.map(({ fullName }) => fullName).join(', ');
  const send = await prepareNotice({
    featureName,
    action: 'Message',
    templates,
    saveId,
    projectName,
    bellProjectId: room.projectId,
    roomId: message.room,
    to: { reciever: projectName ? { ...groupOf(people), emails: undefined } : groupOf(people), sender: companyReceivers.sender },
    texts({ me: { fullName }, recipients: { companyName } }) {
      const values = { companyName, Sender: fullName, projectName: name, 'Project Name': name };
      return { body: values, bell: values, push: values };
    },
  });
  return send();
}

type Project = { _id: string; name: string };
type Person = Pick<MemberDetails, '_id' | 'fullName' | 'email'>;

const notify = (action: string, { _id, name }: Project, reciever: Group, values: Record<string, string>) =>
  notificationServiceFunction({
    featureName,
    action,
    projectName: name,
    bellProjectId: _id,
    to: { sender: companyReceivers.sender, reciever, admin: companyReceivers.admin, superAdmin: companyReceivers.superAdmin },
    texts({ me: { fullName }, recipients: { companyName } }) {
      const all = { companyName, Sender: fullName, ...values };
      return { body: all, bell: all, push: all };
    },
  });

/** Notifies a project's team and its client, who are both in `team`, of a new channel. */
export const notifyChannelCreated = (project: Project, team: Pick<Person, '_id' | 'email'>[]) =>
  notify('Create', project, groupOf(team), { 'Project Name': project.name });

export const notifyMemberAdded = (project: Project, member: Person, channel: string) =>
  notify('Add', project, groupOf([member]), { name: member.fullName, 'channel-name': channel });

/** Notifies a removed member, but sends them no mail. */
export const notifyMemberRemoved = (project: Project, member: Person, channel: string) =>
  notify(
    'Three Dots>Channel Info>Channel members',
    project,
    { ...groupOf([member]), emails: undefined },
    { name: member.fullName, 'channel-name': channel },
  );

export const notifyChannelDeleted = (project: Project, members: Person[], channel: string) =>
  notify('Three Dots>Channel Info>Delete Channel', project, groupOf(members), { name: '', 'channel-name': channel });
