import { changeLatest } from '@/services/changeLatest';
import { mergeFields } from '@/services/mergeEdits';
import { addressOf, get, getShared, post } from '@/services/operations';
import { getProjectToEdit } from '@/domain/projects/requests';
import { recordWith } from '@/services/loading';
import { getReq, readAnswer, type RequestResult } from '@/services/requests';
import { userIdParam } from '@/services/signedInUser';
import { PAGE_SIZE } from './history';
import type { Contact } from '@/domain/people/types';
import type { ChatMessage, ProjectChat, RoomData } from './types';

/**
 * Loads the user's rooms, and the projects that have none yet, the latest message first. The list of rooms and the count on the
 * tab ask for them at the same moment.
 */
export const getRoomEntries = () => getShared('/rooms/unread-message-count-by-userId-app', userIdParam());

export const getChannels = (projectId: string) => get('/rooms/get-room-by-projectId', { projectId, ...userIdParam() });

export async function getProjectChat(projectId: string): Promise<RequestResult<Partial<ProjectChat>>> {
  const [channels, found] = await Promise.all([getChannels(projectId), getProjectToEdit(projectId)]);
  if (channels.error) return channels;
  return found.error ? found : { ...found, data: { channels: channels.data, project: found.data.projects?.[0] } };
}

/**
 * Loads a room's latest messages, or those before the message with the id `before`, oldest first. A firm's own services
 * ignore the headers and return all.
 */
export const getMessages = (roomId: string, before?: string) =>
  getReq<ChatMessage[] | null>(addressOf('/rooms/getAllMessagesOfRoom', { roomId, ...userIdParam() }), {
    'X-Latest': String(PAGE_SIZE),
    ...(before && { 'X-Before': before }),
  });

export const getMessage = (id: string) => get('/User/getMessageById', { id });

export const markRoomRead = (roomId: string) => post('/rooms/add-to-read-users-array', undefined, { roomId, ...userIdParam() });

export const getRoomData = (roomId: string) => get('/rooms/getRoomData', { roomId });

type NewRoom = Parameters<typeof post<'/rooms/createRoom'>>[1];

export const createRoom = (room: NewRoom, saveId?: string) => post('/rooms/createRoom', room, { type: 1 }, saveId);

/** Loads the private room of the user and somebody else, as a list: empty if they have none yet. */
export const getPrivateRoom = (memberId: string) => get('/message/get-private/room', { m1: userIdParam().userId, m2: memberId });

export const addMembers = (roomId: string, projectId: string, members: string[]) =>
  post('/rooms/addNewMembers', { members, projectId }, { roomId });

type Texts = Pick<RoomData, 'roomName' | 'description'>;

/**
 * Saves the texts of a room that the user has changed. `read` has the texts that the form had loaded. Returns the texts as
 * they are stored now.
 */
export const editRoom = (roomId: string, read: Texts, edited: Texts): Promise<RequestResult<Texts>> =>
  changeLatest(
    async () => readAnswer(await getRoomData(roomId), recordWith<RoomData>('memberDetails')),
    async ({ roomName, description }, seen) => {
      const merged = mergeFields<Texts>({ roomName, description }, read, edited);
      const answer = await post('/rooms/edit-room', merged, { roomId }, undefined, seen);
      return answer.error ? answer : { ...answer, data: merged };
    },
  );

export const removeMember = (roomId: string, userId: string) => post('/rooms/removed-members', [{ userId }], { roomId });

export const deleteRoom = (roomId: string) => post('/rooms/delete-room', undefined, { roomId });

/** Loads all staff of the firm. Without a `type` the services leave out the fields that only some roles may see. */
export const getContacts = () => get('/user/get-all-members', userIdParam()) as Promise<RequestResult<{ data: Contact[] }>>;

export const getMutualProjects = (memberId: string) => get('/api/projects/project-by-members', { user1: userIdParam().userId, user2: memberId });
