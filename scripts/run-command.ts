import { spawn } from 'node:child_process';

export type Outcome = { ok: boolean; output: string };

// The process groups of the running commands. Each command has its own, so that everything it starts ends with it.
const running = new Set<number>();

function signal(group: number, name: 'SIGTERM' | 'SIGKILL') {
  try {
    process.kill(-group, name);
  } catch {
    // All processes of the group have ended already.
  }
}

function end(group: number) {
  running.delete(group);
  signal(group, 'SIGKILL');
}

process.on('exit', () => running.forEach(end));

function interrupted() {
  running.forEach((group) => signal(group, 'SIGTERM'));
  // Give the commands a moment to close their browsers: these run in process groups of their own, which `end` doesn't
  // reach.
  Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 400);
  process.exit(130);
}

const SIGNALS = ['SIGINT', 'SIGTERM', 'SIGHUP'] as const;
let commands = 0;

type Options = { env?: Record<string, string>; minutes?: number };

/** Runs a command until it ends or reaches its time limit. Returns what it has printed. */
export function run(command: string, given: string[], { env = {}, minutes = 60 }: Options = {}): Promise<Outcome> {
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
    // If the command doesn't exist, "exit" never fires, but "close" does.
    child.on('error', (error) => (output += error.message));
    // End the processes that the command has started: while they run, "close" never fires.
    child.on('exit', () => group && end(group));
    child.on('close', (code) => finish(code === 0));
  });
}
