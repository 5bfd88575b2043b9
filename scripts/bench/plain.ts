import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { DashboardTasks, LeadCounts, TaskCounts } from '../../src/domain/dashboard/types.ts';
import type { ChatMessage, RoomEntry } from '../../src/domain/chat/types.ts';
import { projectAge } from '../../src/domain/projects/age.ts';
import type { ProjectRecord } from '../../src/domain/projects/types.ts';
import type { ProjectTaskGroup } from '../../src/domain/tasks/types.ts';
import { escapeHtml } from '../../src/services/html.ts';
import type { NotificationRecord } from '../../src/services/notifications/types.ts';
import type { Ask } from './firm.ts';

const STYLE = `body { margin: 0; font: 14px/20px sans-serif } header { display: flex; align-items: center; padding: 0 16px }
  h1 { flex: 1; font-size: 20px } h2 { font-size: 16px; margin: 16px } ul { list-style: none; margin: 0; padding: 0 }
  li { display: flex; align-items: center; gap: 8px; margin: 12px; padding: 12px; border: 1px solid #ccc; border-radius: 8px }
  li a { flex: 1; color: inherit; text-decoration: none } small { color: #555 } p { display: flex; gap: 4px; margin: 8px 0 0 }
  p span { padding: 4px; border-radius: 8px; background: #eef } i { width: 40px; height: 40px; border-radius: 8px; background: #07b }`;

const text = (value = '') => escapeHtml(value);
const day = (date: string) => text(new Date(date).toDateString());
const list = <Row>(rows: readonly Row[], draw: (row: Row) => string) =>
  `<ul>${rows.map((row) => `<li>${draw(row)}</li>`).join('')}</ul>`;

const card = (project: ProjectRecord) => `<a href="/project"><b>${text(project.name)}</b><br>
  <small>Last Updated on: ${day(project.latestUpdatedAt)}</small>
  <p><span>New Approvals: ${project.newApprovalsCount}</span><span>New Tasks: ${project.newTasksCount}</span>
  <span>New Comments: ${project.newCommentsCount}</span></p></a><small>${projectAge(project.startDate, new Date())}</small><button>⋯</button>`;
const notice = ({ notification, featureName, projectName, createdAt }: NotificationRecord) =>
  `<i></i><a href="/project">${text(notification)}<br><small>${text(featureName)} ${text(projectName)}</small></a>${day(createdAt)}`;

const counters = (counts: TaskCounts) => [
  ['OPEN TASKS', counts.openTask, `${counts.tasksAddedThisWeekCount} Added this week`],
  ['OVERDUE TASK', counts.delayedTaskCount, `${counts.delayedTaskPercentChange}% More vs Last Week`],
  ['IN-PROGRESS', counts.inProgressCount, `${counts.tasksStartedThisWeekCount} Started this Week`],
  ['COMPLETED', counts.completedTaskCount, `${counts.completedTaskPercentChange}% Done vs last week`],
];
const shares = (counts: LeadCounts): [string, number][] => [
  ['Interested', counts.interestedLeadsCount],
  ['Follow up', counts.followUpLeadsCount],
  ['Not Interested', counts.notInterestedLeadsCount],
  ['No Response', counts.noResponseLeadsCount],
];

/** Serves pages of plain HTML with the same content as the app, to compare the app's speed with. */
export async function servePlainPages(ask: Ask, userId: string, projects: ProjectRecord[], room: RoomEntry) {
  const [counts, { todayTasks = [] }, leads, feed, activity, tasks] = await Promise.all([
    ask<TaskCounts>(`/api/newdashboard/admin-all-task?userId=${userId}`),
    ask<DashboardTasks>(`/api/newdashboard/admin-task-sidebar?userId=${userId}&flag=1`),
    ask<{ data: LeadCounts }>('/user/newLeadCount'),
    ask<NotificationRecord[]>(`/api/notifications/get-notifications?userId=${userId}&limit=40&skip=1`),
    ask<NotificationRecord[]>(
      `/api/notifications/get-notifications-By-ProjectID?userId=${userId}&projectId=${projects.at(-1)?._id}`,
    ),
    ask<ProjectTaskGroup[]>(`/api/timelines2/get-projects-by-userId?userId=${userId}&flag=0`),
  ]);
  const chats = await ask<RoomEntry[]>(`/rooms/unread-message-count-by-userId-app?userId=${userId}`);
  const said = await ask<ChatMessage[]>(`/rooms/getAllMessagesOfRoom?roomId=${room._id}`);
  const page = (title: string, body: string) => `<!doctype html><meta name="viewport" content="width=device-width">
    <style>${STYLE}</style><header><h1>${title}</h1><a href="/feed">Notifications</a></header>${body}`;
  const pages: Record<string, string> = {
    '/sign-in': page('Login to your account', '<p><input placeholder="Email"><input placeholder="Password"><button>Sign In</button>'),
    '/home': page(
      'Home',
      `<a href="/tool">Files</a> <a href="/tasks">Tasks</a>
      ${list(counters(counts), ([caption, count, trend]) => `${caption} <b>${count}</b> ${trend}`)}
      <h2>Tasks</h2>${list(todayTasks.slice(0, 3), (task) => `${text(task.taskName)} ${text(task.projectName.name)} ${task.taskType}`)}
      <h2>Leads</h2>${list(shares(leads.data), ([label, count]) => `${label} (${count}) ${Math.round((count * 100) / leads.data.totalCount)}%`)}`,
    ),
    '/nothing': page('Projects', ''),
    '/projects': page('Projects', list(projects, card)),
    '/project': page(text(projects.at(-1)?.name), list(activity, notice)),
    '/tasks': page('Tasks', list(tasks, ({ projectName, tasksArray }) => `<b>${text(projectName)} | ${tasksArray.length}</b>`)),
    '/chats': page('Chat', list(chats, (one) => `<i></i><a href="/chat">${text(one.projectName)}<br>${text(one.latestMessage.text)}</a>`)),
    '/chat': page(text(room.projectName), list(said.slice(-30), (one) => `<b>Kabir</b> ${text(one.text)} <small>${day(one.createdAt)}</small>`)),
    '/feed': page('Updates', list(feed, notice)),
    '/tool': page(
      'Select a Project',
      list(projects, ({ name, updatedAt }) => `<i></i><a href="/project"><b>${text(name)}</b><br><small>${day(updatedAt)}</small></a>`),
    ),
  };
  const server = createServer(({ url = '' }, answer) => {
    answer.writeHead(url in pages ? 200 : 404, { 'Content-Type': 'text/html; charset=utf-8' }).end(pages[url]);
  });
  await new Promise<void>((resolve) => server.listen(0, resolve));
  return { address: `http://localhost:${(server.address() as AddressInfo).port}`, stop: () => server.close() };
}
