import {
  type Group,
  companyReceivers,
  findTemplates,
  notificationServiceFunction,
  prepareNotice,
  these,
} from '@/services/notifications';
import { signedInUserId } from '@/services/signedInUser';
import { getRoomData } from './requests';
import type { ChatMessage, MemberDetails, RoomData } from './types';

const featureName = 'Chat';

/** Who hears of a message: everybody who still is in its room, but its sender. */
export const listeners = ({ memberDetails, removedMembers }: Pick<RoomData, 'memberDetails' | 'removedMembers'>, sender?: string) =>
  memberDetails.filter(({ _id }) => _id !== sender && !removedMembers.some(({ userId }) => userId === _id));

/**
 * Tells the others of a message that has arrived. Files ring for nobody. Gives whether that is done; what comes again
 * under the same id rings once.
 */
export async function notifyMessage(message: ChatMessage, saveId: string): Promise<boolean> {
  if (message.fileLink.length > 0) return true;
  const { data: room, error } = await getRoomData(message.room);
  // A room that is gone has nobody to tell.
  if (error) return error.response !== undefined && error.response.status < 500;
  const templates = await findTemplates(featureName, 'Message');
  if (!templates) return false;
  const people = listeners(room, signedInUserId());
  const projectName = room.projectId ? room.projectName : people.map(({ fullName }) => fullName).join(', ');
  const send = await prepareNotice({
    featureName,
    action: 'Message',
    templates,
    saveId,
    projectName: room.projectId && room.projectName,
    to: { reciever: room.projectId ? { ...these(people), emails: undefined } : these(people), sender: companyReceivers.sender },
    texts({ me: { fullName }, recipients: { companyName } }) {
      const values = { companyName, Sender: fullName, projectName, 'Project Name': projectName };
      return { body: values, bell: values, push: values };
    },
  });
  return send();
}

type Project = { name: string };
type Person = Pick<MemberDetails, '_id' | 'fullName' | 'email'>;

const notify = (action: string, reciever: Group, values: Record<string, string>, projectName?: string) =>
  notificationServiceFunction({
    featureName,
    action,
    projectName,
    to: { sender: companyReceivers.sender, reciever, admin: companyReceivers.admin, superAdmin: companyReceivers.superAdmin },
    texts({ me: { fullName }, recipients: { companyName } }) {
      const all = { companyName, Sender: fullName, ...values };
      return { body: all, bell: all, push: all };
    },
  });

/** The whole team hears of a new channel, and the client. */
export const notifyChannelCreated = ({ name }: Project, team: Pick<Person, '_id' | 'email'>[]) =>
  notify('Create', these(team), { 'Project Name': name }, name);

export const notifyMemberAdded = ({ name }: Project, member: Person, channel: string) =>
  notify('Add', these([member]), { name: member.fullName, 'channel-name': channel }, name);

/** Who was removed hears of it by the bell alone. */
export const notifyMemberRemoved = ({ name }: Project, member: Person, channel: string) =>
  notify(
    'Three Dots>Channel Info>Channel members',
    { ...these([member]), emails: undefined },
    { name: member.fullName, 'channel-name': channel },
    name,
  );

export const notifyChannelDeleted = ({ name }: Project, members: Person[], channel: string) =>
  notify('Three Dots>Channel Info>Delete Channel', these(members), { name: '', 'channel-name': channel }, name);
