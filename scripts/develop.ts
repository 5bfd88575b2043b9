import { spawn } from 'node:child_process';
import { needPort, prepare } from './ports.ts';

type Options = { env?: Record<string, string>; folder?: string };

/**
 * Runs the services, which restart when their code changes, and an Expo command. Both end when one of them ends, or when
 * the caller calls the returned function.
 */
export async function develop(port: number, expo: string[], { env = {}, folder = 'data' }: Options = {}) {
  await prepare(() => needPort(port, ''));
  const watch = ['--watch-path=backend', '--watch-preserve-output'];
  const services = [...watch, 'backend/main.ts', '--port', String(port), '--folder', folder, '--app='];
  const children = [
    spawn('node', services, { stdio: 'inherit' }),
    spawn('expo', expo, { stdio: 'inherit', env: { ...env, ...process.env } }),
  ];
  const end = () => children.forEach((child) => child.kill());
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, end);
  for (const child of children) {
    child.on('exit', (code) => {
      process.exitCode ||= code ?? 0;
      end();
    });
  }
  return end;
}
