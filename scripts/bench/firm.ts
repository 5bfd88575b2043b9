import { io } from 'socket.io-client';
import * as services from '../../backend/testing.ts';
import type { RoomEntry } from '../../src/domain/chat/types.ts';
import type { ProjectRecord } from '../../src/domain/projects/types.ts';
import type { TimelineRecord } from '../../src/domain/timelines/types.ts';

export type Ask = Awaited<ReturnType<typeof askAs>>['ask'];

/** Signs a user in and returns a function that sends requests for them. If the services refuse one, it throws. */
export async function askAs(email: string, server: string) {
  const { _id, token } = await services.signIn(email, undefined, server);
  async function ask<T>(path: string, sent?: object): Promise<T> {
    const { status, body } = await services.ask(path, { token, body: sent, server });
    if (status >= 400) throw new Error(`${path} answered ${status}: ${JSON.stringify(body)}`);
    return body;
  }
  return { userId: _id as string, ask };
}

/** Adds projects until the user follows `wanted` active ones, and returns these. */
export async function fillProjects(ask: Ask, userId: string, wanted: number): Promise<ProjectRecord[]> {
  const active = () => ask<ProjectRecord[]>('/api/projects/search-project?status=1', { name: '' });
  const projects = await active();
  const { clientId } = projects[0];
  const more = { clientId, projectAdmin: userId, teamMembers: [], location: 'Hill Road', city: 'Pune', kycType: 0 };
  for (let at = projects.length; at < wanted; at++) {
    await ask(`/api/projects/save-all-data?userId=${userId}`, { ...more, name: `House ${at}, Hill Road` });
  }
  return active();
}

/** Sends `count` messages from a colleague to a channel that the user reads. Returns the channel. */
export async function fillRoom(ask: Ask, userId: string, server: string, count: number): Promise<RoomEntry> {
  const rooms = await ask<RoomEntry[]>(`/rooms/unread-message-count-by-userId-app?userId=${userId}`);
  const room = rooms.find(({ projectId, members }) => projectId && members)!;
  const { token } = await services.signIn('kabir@alderfinch.example', undefined, server);
  const socket = io(server, { transports: ['websocket'], auth: { token } });
  for (let at = 0; at < count; at += 500) {
    const texts = Array.from({ length: 500 }, (_, step) => `Message ${at + step}. ${'It goes on for a while. '.repeat(step % 6)}`);
    await Promise.all(texts.map((text) => socket.emitWithAck('newMessage', { roomId: room._id, text })));
  }
  socket.disconnect();
  return room;
}

const DAY = 24 * 60 * 60 * 1000;

/**
 * Adds `count` tasks to a timeline, all within the days that a phone shows side by side. Returns the names of the project
 * and the timeline.
 */
export async function fillTimeline(ask: Ask, userId: string, projects: ProjectRecord[], count: number) {
  for (const { _id: projectId, name } of projects) {
    const [timeline] = await ask<TimelineRecord[]>(`/api/timelines2/get-timelines?projectId=${projectId}`);
    if (!timeline) continue;
    const { _id: timelineId, timelineName } = timeline;
    for (let at = 0; at < count; at++) {
      const startDate = new Date(Date.now() + (at % 4) * DAY);
      const task = { projectId, timelineId, taskName: `Task ${at}`, assignedTo: userId, startDate, endDate: new Date(+startDate + 2 * DAY) };
      await ask(`/api/timelines2/add-task?userId=${userId}`, task);
    }
    return { project: name, timeline: timelineName };
  }
  throw new Error('No project has a timeline');
}
