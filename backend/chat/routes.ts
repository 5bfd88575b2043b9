import { z } from 'zod';
import type { Channel, ChatMember, ChatMessage, RoomData, RoomEntry } from '../../src/domain/chat/types.ts';
import { type Caller, checkStaff, followedProjects, pickFields, projectFor, reachProject } from '../access.ts';
import type { Stored } from '../database.ts';
import { fullNameOf, type User } from '../people/users.ts';
import type { Project } from '../projects/records.ts';
import { id, ignored, list, shortText, text } from '../schemas.ts';
import { checkSeen, checkSelf, refuse, requireRecord, route, sharedRoute } from '../service.ts';
import { addMembers, canRead, derivedId, joinedChannel, keepReader, markRead, mayReadMessage, type Message, messagesFor, reachRoom, type ReadMark, type Room } from './rooms.ts';

const byRoom = z.object({ roomId: id });
/** The app adds its user's id to some of these requests. The services ignore it. */
const byRoomAndUser = byRoom.extend({ userId: id.optional() });

const NAME_LENGTH = 25;
const channelTexts = { roomName: z.string().max(NAME_LENGTH), description: text };

const newRoom = z.object({
  members: list(id).default([]),
  roomName: shortText.default(''),
  description: text.default(''),
  projectId: id.optional(),
  projectName: ignored,
  projectCreatedAt: ignored,
  createdBy: ignored,
});

const roomsOf = ({ database, firm, user }: Caller) =>
  database.list<Room>('rooms', firm).filter((room) => canRead(room, user._id));

const withProjectName = <Found extends Room>({ database }: Caller, room: Found): Found =>
  room.projectId ? { ...room, projectName: database.get<Project>('projects', room.projectId)?.name ?? room.projectName } : room;

/** Returns the users with these ids. Routes have to pick the fields: clients may not see all data of the firm's people. */
const people = ({ database }: Caller, ids: string[]) => ids.flatMap((userId) => database.get<User>('users', userId) ?? []);

/** Returns the latest message of a room, and the number of messages that the caller hasn't read. */
function latestAndUnread(call: Caller, roomId: string) {
  const { database, user } = call;
  const messages = messagesFor(call, roomId);
  const until = database.get<ReadMark>('readMarks', derivedId(roomId, user._id))?.until ?? '';
  const isUnread = ({ createdAt, sender, isDeleted }: Message & Stored) => createdAt > until && sender !== user._id && !isDeleted;
  return { latest: messages.at(-1), unReadCount: messages.filter(isUnread).length };
}

const entryTime = ({ latestMessage, createdAt }: RoomEntry) => latestMessage.createdAt ?? createdAt;

function createChannel(call: Caller, { projectId, members, ...texts }: z.infer<typeof newRoom> & { projectId: string }) {
  const { database, firm, user } = call;
  const project = reachProject(call, projectId);
  if (texts.roomName.length > NAME_LENGTH) refuse(400, 'roomName: is too long');
  const others = new Set(members.filter((userId) => userId !== user._id && userId !== project.clientId));
  checkStaff(call, [...others]);
  return database.add<Room>('rooms', firm, {
    roomName: texts.roomName,
    description: texts.description,
    projectId,
    projectName: project.name,
    projectCreatedAt: project.createdAt,
    createdBy: user._id,
    members: [...new Set([user._id, ...members])],
    removedMembers: [],
  });
}

const personalRoom = (call: Caller, members: string[]) => call.database.get<Room>('rooms', derivedId(call.firm, ...members.toSorted()));

/** Returns the room of two people, and creates it if needed. They share one room, even if both create it at the same moment. */
function createPersonalRoom(call: Caller, { members, roomName }: z.infer<typeof newRoom>) {
  const { database, firm, user } = call;
  if (members.length !== 2 || members[0] === members[1] || !members.includes(user._id)) refuse(400, 'members: are not you and somebody else');
  checkStaff(call, members);
  return (
    personalRoom(call, members) ??
    database.add<Room>('rooms', firm, {
      _id: derivedId(firm, ...members.toSorted()),
      roomName,
      description: '',
      createdBy: user._id,
      members,
      removedMembers: [],
    })
  );
}

export const chatRoutes = [
  /** Lists the user's rooms, and their projects that have no room yet, sorted by their latest message. */
  sharedRoute('GET', '/rooms/unread-message-count-by-userId-app', {
    query: z.object({ userId: id }),
    run(call): RoomEntry[] {
      checkSelf(call, call.query.userId);
      const rooms = roomsOf(call);
      const entries = rooms.map((room): RoomEntry => {
        const { latest, unReadCount } = latestAndUnread(call, room._id);
        const { _id, createdAt, roomName, members, projectId, projectName } = withProjectName(call, room);
        const ofProject = projectId ? { projectId, projectName } : {};
        const latestMessage = latest
          ? { sender: latest.sender, text: latest.text, createdAt: latest.createdAt, isDeleted: latest.isDeleted, fileLink: latest.fileLink.slice(0, 1) }
          : {};
        return { _id, createdAt, roomName, members, ...ofProject, unReadCount, latestMessage };
      });
      const open = new Set(rooms.map(({ projectId }) => projectId));
      const silent = (call.user.isClient ? [] : followedProjects(call)).filter(({ _id }) => !open.has(_id));
      const invitations = silent.map(({ _id, name, createdAt }): RoomEntry => ({
        _id,
        createdAt,
        projectId: _id,
        projectName: name,
        unReadCount: 0,
        latestMessage: {},
      }));
      return [...entries, ...invitations].sort((a, b) => entryTime(b).localeCompare(entryTime(a)));
    },
  }),

  /** Lists the rooms of a project in the order in which they were created. */
  sharedRoute('GET', '/rooms/get-room-by-projectId', {
    query: z.object({ projectId: id }),
    run(call): Channel[] {
      const [project] = projectFor(call, call.query.projectId);
      return roomsOf(call)
        .filter(({ projectId }) => projectId !== undefined && projectId === project?._id)
        .map((room): Channel => ({
          ...(call.user.isClient ? (pickFields(room, ['_id', 'roomName']) as typeof room) : withProjectName(call, room)),
          latestMessageTime: messagesFor(call, room._id).at(-1)?.createdAt,
          members: people(call, room.members).map(({ _id, fullName, imageUrl }): ChatMember => ({ _id, fullName, imageUrl })),
        }));
    },
  }),

  /** Returns all messages of a room, the oldest first, or only the part that the app asked for. */
  sharedRoute('GET', '/rooms/getAllMessagesOfRoom', {
    query: byRoomAndUser,
    run(call): ChatMessage[] {
      const messages = messagesFor(call, reachRoom(call, call.query.roomId)._id);
      if (!call.requestedPart) return messages;
      const { latest, before } = call.requestedPart;
      const end = before === undefined ? messages.length : messages.findIndex(({ _id }) => _id === before);
      return end < 0 ? [] : messages.slice(Math.max(end - latest, 0), end);
    },
  }),

  route('POST', '/rooms/add-to-read-users-array', {
    query: byRoomAndUser,
    run: (call) => markRead(call, reachRoom(call, call.query.roomId)._id, call.user._id),
  }),

  route('GET', '/rooms/getRoomData', {
    query: byRoom,
    run(call): RoomData {
      const room = reachRoom(call, call.query.roomId);
      const all = [...room.members, ...room.removedMembers.map(({ userId }) => userId)];
      return {
        ...withProjectName(call, room),
        createdByName: fullNameOf(call.database, room.createdBy),
        memberDetails: people(call, all).map(({ _id, fullName, email, designation, isClient }) => ({
          _id,
          fullName,
          email,
          designationName: isClient ? 'Client' : designation,
        })),
      };
    },
  }),

  sharedRoute('GET', '/User/getMessageById', {
    query: z.object({ id }),
    run(call): ChatMessage {
      const message = requireRecord<Message>(call, 'messages', call.query.id);
      reachRoom(call, message.room);
      return mayReadMessage(call, message) ? message : refuse(404, 'No such message');
    },
  }),

  route('GET', '/message/get-private/room', {
    query: z.object({ m1: id, m2: id }),
    run(call): (Room & Stored)[] {
      const { m1, m2 } = call.query;
      if (m1 !== call.user._id && m2 !== call.user._id) return refuse(403, 'Only for yourself');
      const room = personalRoom(call, [m1, m2]);
      return room ? [room] : [];
    },
  }),

  route('POST', '/rooms/createRoom', {
    once: true,
    query: z.object({ type: ignored }),
    body: newRoom,
    run({ body, ...call }): Room & Stored {
      const { projectId } = body;
      return projectId ? createChannel(call, { ...body, projectId }) : createPersonalRoom(call, body);
    },
  }),

  route('POST', '/rooms/addNewMembers', {
    query: byRoom,
    body: z.object({ members: list(id), projectId: ignored }),
    run(call) {
      const { query, body } = call;
      const room = joinedChannel(call, query.roomId);
      const { clientId } = reachProject(call, room.projectId);
      const added = [...new Set(body.members)].filter((userId) => !room.members.includes(userId));
      checkStaff(call, added.filter((userId) => userId !== clientId));
      addMembers(call, room, added);
    },
  }),

  route('POST', '/rooms/edit-room', {
    query: byRoom,
    body: z.object(channelTexts),
    run(call) {
      const room = joinedChannel(call, call.query.roomId);
      checkSeen(call, room);
      call.database.change<Room>('rooms', room._id, call.body);
    },
  }),

  route('POST', '/rooms/removed-members', {
    query: byRoom,
    body: list(z.object({ userId: id })),
    run(call) {
      const room = joinedChannel(call, call.query.roomId);
      const gone = new Set(call.body.map(({ userId }) => userId));
      const removed = room.members.filter((userId) => gone.has(userId)).map((userId) => ({ userId }));
      const left = call.database.change<Room>('rooms', room._id, {
        members: room.members.filter((userId) => !gone.has(userId)),
        removedMembers: [...room.removedMembers, ...removed],
      });
      const isNeeded = keepReader(call, left).some((userId) => gone.has(userId));
      if (isNeeded) refuse(403, 'Add a colleague first. Nobody else here reads what the client writes');
    },
  }),

  route('POST', '/rooms/delete-room', {
    query: byRoom,
    run(call) {
      const room = joinedChannel(call, call.query.roomId);
      const channels = call.database.list<Room>('rooms', call.firm).filter(({ projectId, isDeleted }) => projectId === room.projectId && !isDeleted);
      if (channels.length < 2) refuse(409, 'A project keeps its last channel');
      call.database.change<Room>('rooms', room._id, { isDeleted: true });
    },
  }),
];
