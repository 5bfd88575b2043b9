import { z } from 'zod';
import type { ChatAttachments, ChatMessage } from '../../src/domain/chat/types.ts';
import { newId, type Stored } from '../database.ts';
import { addNotification } from '../notifications/routes.ts';
import type { Project } from '../projects/records.ts';
import { id, ignored, link, list, shortText, text } from '../schemas.ts';
import { refuse, requireRecord } from '../service.ts';
import { type SocketCall, socketEvent } from '../sockets.ts';
import { clientAmong, derivedId, joinedRoom, type Message, messagesFor, messagesIn, reachRoom, type Room } from './rooms.ts';

const socketRoomOf = (roomId: string) => `room:${roomId}`;
/** Only staff enter this one. They are told there of internal messages. */
const staffRoomOf = (roomId: string) => `staff:${roomId}`;

function enter(call: SocketCall, roomId: string) {
  const { _id } = reachRoom(call, roomId);
  call.join(socketRoomOf(_id));
  if (!call.user.isClient) call.join(staffRoomOf(_id));
}

const listenersOf = ({ room, isInternal }: Message) => (isInternal ? staffRoomOf : socketRoomOf)(room);

/** For how many milliseconds an author can delete a message. The app offers it for half as long, but a phone's clock may be wrong. */
const DELETE_WINDOW = 3_600_000;

const attachments = list(z.object({ link, name: shortText, id: link }), 500).default([]);

/** A message as the app sends it. The services ignore `senderId`: the sender is the signed-in user. */
const payload = z.object({ senderId: ignored, roomId: id, text });
/** Adds the optional id that the app gives each message, so that a message that arrives twice is stored once. */
const withSendId = <Payload extends z.ZodType>(message: Payload) => z.tuple([message, id.optional()]);

type Content = Partial<ChatAttachments> & Pick<ChatMessage, 'text' | 'userIds' | 'messageReplyId'>;

const nothing: ChatAttachments = { fileLink: [], attachedMom: [], attachedQuotation: [] };

/** Returns the time for the room's next message: later than its latest one, even if the clock was set back. */
function nextMoment(call: SocketCall, roomId: string) {
  const latest = messagesIn(call, roomId).at(-1)?.createdAt ?? '';
  const now = new Date().toISOString();
  return now > latest ? now : new Date(Date.parse(latest) + 1).toISOString();
}

function store(call: SocketCall, roomId: string, content: Content, sendId: string | undefined, success: string) {
  const { database, firm, user, answer, tell } = call;
  const _id = sendId === undefined ? newId() : derivedId(user._id, sendId);
  const known = database.get<Message>('messages', _id);
  // The app has sent the message again after a lost answer: only confirm it to the sender, as the others got it before.
  if (known) return answer(success, known);
  const room = joinedRoom(call, roomId);
  if (!content.text && Object.keys(nothing).every((kind) => !content[kind as keyof ChatAttachments]?.length)) refuse(400, 'An empty message');
  const message = database.add<Message>('messages', firm, {
    ...nothing,
    ...content,
    _id,
    createdAt: nextMoment(call, room._id),
    room: room._id,
    sender: user._id,
    isDeleted: false,
    sendId,
    isInternal: clientAmong(database, room.members) === undefined,
  });
  tell(listenersOf(message), success, message);
  tellOtherSide(call, room, message);
}

/**
 * Notifies the team of a client's message, and the client of files from the team. When staff send a message without files, their
 * app notifies the others itself. A client's app can't, because it may not load the room's members.
 */
function tellOtherSide(call: SocketCall, { _id: roomId, projectId = '', members }: Room & Stored, { sender, fileLink }: Message) {
  const project = call.database.get<Project>('projects', projectId);
  const client = clientAmong(call.database, members);
  if (!project || !client || (client !== sender && fileLink.length === 0)) return;
  const others = client === sender ? members.filter((userId) => userId !== sender) : [client];
  const notification = `${call.user.fullName} wrote to ${project.name}`;
  addNotification(call, { projectId, extraUserIds: others, featureName: 'Chat', notification });
  for (const userId of others) call.push(userId, { title: project.name, body: notification, roomId });
}

export const chatEvents = [
  socketEvent('setup', z.tuple([ignored]), { failure: 'error', run: ({ answer }) => answer('joined') }),

  socketEvent('joinChat', z.tuple([id]), {
    failure: 'error',
    run(call, [roomId]) {
      enter(call, roomId);
      // The app needs this id to find out whether it has missed messages.
      return messagesFor(call, roomId).at(-1)?._id;
    },
  }),

  socketEvent('leaveChat', z.tuple([id]), {
    run({ leave }, [roomId]) {
      leave(socketRoomOf(roomId));
      leave(staffRoomOf(roomId));
    },
  }),

  socketEvent('changeRoom', z.tuple([z.object({ roomIdOfOtherRoom: id, index: z.number() })]), {
    failure: 'changeRoomError',
    run(call, [{ roomIdOfOtherRoom, index }]) {
      enter(call, roomIdOfOtherRoom);
      call.answer('changeRoomSuccessful', index);
    },
  }),

  socketEvent('newMessage', withSendId(payload.extend({ userIds: list(id).optional(), attachedMom: attachments, attachedQuotation: attachments })), {
    failure: 'newMessageError',
    run: (call, [{ roomId, ...content }, sendId]) => store(call, roomId, content, sendId, 'newMessageSuccessful'),
  }),

  socketEvent('newReply', withSendId(payload.extend({ userIds: list(id).optional(), messageReplyId: id })), {
    failure: 'newReplyError',
    run(call, [{ roomId, ...content }, sendId]) {
      if (requireRecord<Message>(call, 'messages', content.messageReplyId).room !== roomId) refuse(400, 'messageReplyId: is of another room');
      store(call, roomId, content, sendId, 'newReplySuccessful');
    },
  }),

  socketEvent('newFile', withSendId(payload.extend({ fileLink: attachments })), {
    failure: 'newFileError',
    run: (call, [{ roomId, ...content }, sendId]) => store(call, roomId, content, sendId, 'newFileSuccessful'),
  }),

  socketEvent('deleteMessage', z.tuple([id]), {
    failure: 'deleteMessageError',
    run(call, [messageId]) {
      const message = requireRecord<Message>(call, 'messages', messageId);
      if (message.sender !== call.user._id) refuse(403, 'Only for its author');
      if (Date.now() - Date.parse(message.createdAt) > DELETE_WINDOW) refuse(409, 'Too late to delete this');
      joinedRoom(call, message.room);
      const deleted = call.database.change<Message>('messages', messageId, { ...nothing, text: '', userIds: [], isDeleted: true });
      call.tell(listenersOf(deleted), 'messageDeletedSuccessfully', deleted);
    },
  }),

  // The next two events only tell the room what a request has already stored.
  socketEvent('removeMember', z.tuple([id, ignored, id]), {
    run(call, [roomId, , removedMemberId]) {
      const room = reachRoom(call, roomId);
      if (!room.removedMembers.some(({ userId }) => userId === removedMemberId)) refuse(409, 'Still a member');
      call.tell(socketRoomOf(roomId), 'removeMemberSuccessful', { removedMemberId, roomId });
    },
  }),

  socketEvent('deleteRoom', z.tuple([id, ignored]), {
    run(call, [roomId]) {
      const { isDeleted, members, projectId } = requireRecord<Room>(call, 'rooms', roomId);
      if (!isDeleted || !members.includes(call.user._id)) refuse(409, 'Still there');
      call.tell(socketRoomOf(roomId), 'deleteroomsuccessful', { projectId, roomId });
    },
  }),
];
