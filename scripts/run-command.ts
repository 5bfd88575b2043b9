import { spawn } from 'node:child_process';

export type Outcome = { ok: boolean; output: string };

// Each command leads a group of its own, so that whatever it started ends with it.
const running = new Set<number>();

function end(group: number) {
  running.delete(group);
  try {
    process.kill(-group, 'SIGKILL');
  } catch {
    // Nobody is left in it.
  }
}

process.on('exit', () => running.forEach(end));

const interrupted = () => process.exit(130);
const SIGNALS = ['SIGINT', 'SIGTERM', 'SIGHUP'] as const;

type Options = { env?: Record<string, string>; minutes?: number };

/** Runs a command to its end or its time limit, and keeps what it prints. */
export function run(command: string, given: string[], { env = {}, minutes = 10 }: Options = {}): Promise<Outcome> {
  return new Promise((resolve) => {
    const child = spawn(command, given, {
      stdio: ['ignore', 'pipe', 'pipe'],
      env: { ...process.env, ...env },
      detached: true,
    });
    const group = child.pid;
    if (group) running.add(group);
    if (running.size === 1) for (const signal of SIGNALS) process.on(signal, interrupted);

    let output = '';
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    const limit = setTimeout(() => {
      output += `\nStopped: ${command} took more than ${minutes} minutes.`;
      if (group) end(group);
    }, minutes * 60_000);
    const finish = (ok: boolean) => {
      clearTimeout(limit);
      if (running.size === 0) for (const signal of SIGNALS) process.off(signal, interrupted);
      resolve({ ok, output });
    };
    child.on('error', (error) => {
      output += error.message;
      finish(false);
    });
    // What it left running would keep its output open.
    child.on('exit', () => group && end(group));
    child.on('close', (code) => finish(code === 0));
  });
}
