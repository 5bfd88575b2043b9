import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

export type Project = { _id: string; name: string; clientId: string };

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
    const answer = await fetch(address + path, { method: body ? 'POST' : 'GET', headers, body: JSON.stringify(body) });
    if (!answer.ok) throw new Error(`${path} answered ${answer.status}: ${await answer.text()}`);
    return (await answer.json()) as T;
  }

  /** Adds projects until there are that many active ones, and names them all. */
  async function fillProjects(email: string, password: string, wanted: number) {
    const { data } = await ask<{ data: { _id: string; accessToken: string } }>('/user/login', { email, password });
    token = data.accessToken;
    const projects: Project[] = [];
    for (let page = 1; ; page++) {
      const found = await ask<Project[]>(`/api/projects/get-all-projects-app?status=1&skip=${page}`);
      if (found.length === 0) break;
      projects.push(...found);
    }
    const [{ clientId }] = projects;
    while (projects.length < wanted) {
      const name = `House ${projects.length} on the Hill Road`;
      const more = { clientId, name, projectAdmin: data._id, teamMembers: [], location: 'Hill Road', city: 'Pune', kycType: 0 };
      await ask(`/api/projects/save-all-data?userId=${data._id}`, more);
      projects.push({ _id: name, name, clientId });
    }
    return projects;
  }

  return {
    address,
    fillProjects,
    stop() {
      server.removeAllListeners('exit');
      server.kill();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
