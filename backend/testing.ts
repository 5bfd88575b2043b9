import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Database } from './database.ts';
import type { Feature } from './people/rights.ts';
import type { User } from './people/users.ts';
import type { Task } from './tasks/records.ts';

/** The password of everybody in the sample firm. */
export const PASSWORD = 'welcome1';

type Options = { token?: string; proof?: string; saveId?: string; seen?: string; body?: unknown; method?: string; server?: string };

/** Sends any request, also wrong ones, which the app's own functions would never send. */
export async function ask(path: string, { token, proof, saveId, seen, body, method = body ? 'POST' : 'GET', server }: Options = {}) {
  const answer = await fetch(`${server ?? process.env.TEST_SERVER}${path}`, {
    method,
    headers: {
      ...(token && { Authorization: `Bearer ${token}` }),
      ...(proof && { 'X-Code-Proof': proof }),
      ...(seen && { 'X-Seen': seen }),
      ...(saveId && { 'Idempotency-Key': saveId }),
      ...(body !== undefined && { 'Content-Type': 'application/json' }),
    },
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  const text = await answer.text();
  const isJson = answer.headers.get('Content-Type')?.includes('json');
  return { status: answer.status, body: isJson ? JSON.parse(text) : text };
}

export async function signIn(email: string, password = PASSWORD, server?: string) {
  const { status, body } = await ask('/user/login', { body: { email, password }, server });
  return { status, ...body.data, token: body.data?.accessToken as string, refusal: body.responseType as string };
}

/** Returns a client's projects. The app shows the first one. */
export const projectsOfClient = async ({ _id, token }: { _id: string; token: string }): Promise<{ _id: string; name: string }[]> =>
  (await ask('/api/projects/get-projects-list-by-client', { token, body: { clientIds: [_id] } })).body;

type Mail = { to: string[]; subject: string; text: string; html: string; replyTo?: string };

/** Returns the mails that were sent so far. */
export function outbox(folder = process.env.TEST_FOLDER ?? ''): Mail[] {
  const file = join(folder, 'outbox.jsonl');
  if (!existsSync(file)) return [];
  const lines = readFileSync(file, 'utf8').trim().split('\n');
  return lines.map((line) => JSON.parse(line) as Mail);
}

export const codeIn = (mail: Mail | undefined) => /\b\d{4}\b/.exec(mail?.text ?? '')?.[0] ?? '';

const servicesDatabase = () => (globalThis as unknown as { servicesDatabase: Database }).servicesDatabase;

/** Gives a user exactly these rights in a feature, as if the firm had changed their role. The user stays signed in. */
export function giveRights(userId: string, feature: Feature, ...flags: string[]) {
  const database = servicesDatabase();
  const { rolesAssigned } = database.get<User>('users', userId) as User;
  const rights = Object.fromEntries(flags.map((flag) => [flag, true]));
  database.transaction(() => database.change<User>('users', userId, { rolesAssigned: { ...rolesAssigned, [feature]: rights } }));
}

function changeTask(taskId: string, changes: Partial<Task>) {
  const database = servicesDatabase();
  database.transaction(() => database.change<Task>('tasks', taskId, changes));
}

/** Deletes a task, as the colleague who assigned it could. */
export const deleteTask = (taskId: string) => changeTask(taskId, { isDeleted: true });

/** Completes a list with open points or a question without an answer, as daily reports of older versions could. */
export const completeTask = (taskId: string) => changeTask(taskId, { status: 2, progress: '100%' });
