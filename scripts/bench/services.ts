import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { ProjectRecord } from '../../src/screens/AppScreens/Admin_PM/Projects/types.ts';

export type Services = Awaited<ReturnType<typeof startServices>>;

/** The built app and its services, in a process of their own: measuring must not hold them up. */
export async function startServices() {
  const folder = mkdtempSync(join(tmpdir(), 'bench-'));
  const server = spawn('node', ['backend/main.ts', '--port', '0', '--folder', folder, '--quiet'], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const port = await new Promise<string>((resolve, reject) => {
    server.stdout.on('data', (text) => {
      const found = String(text).match(/listening on (\d+)/);
      if (found) resolve(found[1]);
    });
    server.on('exit', () => reject(new Error('The services did not start')));
  });
  const address = `http://localhost:${port}`;

  let token = '';
  async function ask<T>(path: string, body?: object): Promise<T> {
    const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${token}` };
    const answer = await fetch(address + path, {
      method: body ? 'POST' : 'GET',
      headers,
      body: JSON.stringify(body),
    });
    if (!answer.ok) throw new Error(`${path} answered ${answer.status}: ${await answer.text()}`);
    return (await answer.json()) as T;
  }

  return {
    address,
    ask,
    async signIn(email: string, password: string) {
      const { data } = await ask<{ data: { _id: string; accessToken: string } }>('/user/login', { email, password });
      token = data.accessToken;
      return data._id;
    },
    /** Adds projects until this user follows that many active ones. */
    async fillProjects(userId: string, wanted: number): Promise<ProjectRecord[]> {
      const active = () => ask<ProjectRecord[]>('/api/projects/get-active-projects');
      const projects = await active();
      const { clientId } = projects[0];
      const more = { clientId, projectAdmin: userId, teamMembers: [], location: 'Hill Road', city: 'Pune', kycType: 0 };
      for (let at = projects.length; at < wanted; at++) {
        await ask(`/api/projects/save-all-data?userId=${userId}`, { ...more, name: `House ${at}, Hill Road` });
      }
      return active();
    },
    stop() {
      server.removeAllListeners('exit');
      server.kill();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
