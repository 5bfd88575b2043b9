/** @services */
import { ask, signIn } from '../testing';

const SAVE = '/api/daily-report/save-report';

test('a report is its writer’s own, about projects of the firm, and nobody else’s to read', async () => {
  const [arjun, meera, tara, rohan] = await Promise.all(
    ['arjun@alderfinch.example', 'meera@alderfinch.example', 'tara@boseinteriors.example', 'rohan@clients.example'].map((email) => signIn(email)),
  );
  const { body: projects } = await ask('/api/projects/get-active-projects', { token: arjun.token });
  const projectId = [projects[0]._id as string];
  const report = { userId: arjun._id, projectId, tasks: [{ task: 'gone', note: 'Slab is level' }], materialRequests: [] };

  const refused: [status: number, token: string | undefined, body: object][] = [
    [401, undefined, report],
    [403, rohan.token, { ...report, userId: rohan._id }],
    [403, meera.token, report],
    [404, tara.token, { ...report, userId: tara._id }],
    [400, arjun.token, []],
    [400, arjun.token, { ...report, projectId: 5 }],
    [400, arjun.token, { ...report, tasks: [{ task: null, note: '' }] }],
    [400, arjun.token, { ...report, tasks: Array(1001).fill(report.tasks[0]) }],
  ];
  for (const [status, token, body] of refused) {
    expect([body, (await ask(SAVE, { token, body })).status]).toEqual([body, status]);
  }

  const { body: saved } = await ask(SAVE, { token: arjun.token, body: report });
  const read = `/api/daily-report/get-dpr-by-id?dprId=${saved._id}`;
  expect((await ask(read, { token: arjun.token })).body).toMatchObject({ tasks: report.tasks, projectId: [{ _id: projectId[0] }] });
  expect((await ask(read, { token: tara.token })).status).toBe(404);
  expect((await ask(read, { token: rohan.token })).status).toBe(403);
});

test('a task with several notes in a report comes once', async () => {
  const { token } = await signIn('arjun@alderfinch.example');
  const { body: projects } = await ask('/api/projects/get-active-projects', { token });
  const { body: tasks } = await ask('/api/timelines2/get-tasks-by-projectId', { token, body: { projectId: [projects[0]._id] } });
  const { body: found } = await ask('/api/timelines2/get-all-task-for-dr', { token, body: { idsArray: [tasks[0]._id, 'gone', tasks[0]._id] } });
  expect(found).toMatchObject([{ _id: tasks[0]._id }]);
});
