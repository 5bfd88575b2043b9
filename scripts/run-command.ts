import { spawn } from 'node:child_process';

export type Outcome = { ok: boolean; output: string };

// Each command leads a group of its own, so that whatever it started ends with it.
const running = new Set<number>();

function signal(group: number, name: 'SIGTERM' | 'SIGKILL') {
  try {
    process.kill(-group, name);
  } catch {
    // Nobody is left in it.
  }
}

function end(group: number) {
  running.delete(group);
  signal(group, 'SIGKILL');
}

process.on('exit', () => running.forEach(end));

function interrupted() {
  running.forEach((group) => signal(group, 'SIGTERM'));
  // Browsers, which lead groups of their own, are closed by whoever opened them.
  Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 400);
  process.exit(130);
}

const SIGNALS = ['SIGINT', 'SIGTERM', 'SIGHUP'] as const;
let commands = 0;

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
    if (++commands === 1) SIGNALS.forEach((name) => process.on(name, interrupted));

    let output = '';
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    const limit = setTimeout(() => {
      output += `\nStopped: ${command} took more than ${minutes} minutes.`;
      if (group) end(group);
    }, minutes * 60_000);
    const finish = (ok: boolean) => {
      clearTimeout(limit);
      if (--commands === 0) SIGNALS.forEach((name) => process.off(name, interrupted));
      resolve({ ok, output });
    };
    // Without the command there is no exit, but its output closes all the same.
    child.on('error', (error) => (output += error.message));
    // What it left running would keep its output open.
    child.on('exit', () => group && end(group));
    child.on('close', (code) => finish(code === 0));
  });
}
