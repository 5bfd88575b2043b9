import { z } from 'zod';
import { id } from '../schemas.ts';
import { checkSelf, sharedRoute } from '../service.ts';

/** A channel, or two people's own room. */
type Room = { members: string[]; projectId: string; projectName: string };
type Message = { room: string; sender: string; readBy: string[] };

export const chatRoutes = [
  sharedRoute('GET', '/rooms/unread-message-count-by-userId-app', {
    query: z.object({ userId: id }),
    run(call) {
      const { database, firm, user } = call;
      checkSelf(call, call.query.userId);
      const unread = database
        .list<Message>('messages', firm)
        .filter(({ sender, readBy }) => sender !== user._id && !readBy.includes(user._id));
      return database
        .list<Room>('rooms', firm)
        .filter(({ members }) => members.includes(user._id))
        .map((room) => ({ ...room, unReadCount: unread.filter(({ room: id }) => id === room._id).length }));
    },
  }),
];
