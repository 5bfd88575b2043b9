// The development server with reload on save, and the services beside it.
import { spawn } from 'node:child_process';

const port = process.env.PORT ?? '4000';
const children = [
  spawn('node', ['--watch-path=backend', 'backend/main.ts', '--port', port], { stdio: 'inherit' }),
  spawn('expo', ['start', '--web', ...process.argv.slice(2)], {
    stdio: 'inherit',
    env: { SERVER_ADDRESS: `http://localhost:${port}`, ...process.env },
  }),
];
for (const child of children) child.on('exit', () => children.forEach((other) => other.kill()));
