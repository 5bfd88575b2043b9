import * as services from '../../backend/testing.ts';
import type { ProjectRecord } from '../../src/domain/projects/types.ts';

export type Ask = Awaited<ReturnType<typeof askAs>>['ask'];

/** Asks the services as this person; what they refuse ends the run. */
export async function askAs(email: string, server: string) {
  const { _id, token } = await services.signIn(email, undefined, server);
  async function ask<T>(path: string, sent?: object): Promise<T> {
    const { status, body } = await services.ask(path, { token, body: sent, server });
    if (status >= 400) throw new Error(`${path} answered ${status}: ${JSON.stringify(body)}`);
    return body;
  }
  return { userId: _id as string, ask };
}

/** Adds projects until this user follows that many active ones. */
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
