import { resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { InUse } from './database.ts';
import { greeting } from './sample/greeting.ts';
import { startServer } from './server.ts';
import { addressSetting } from './settings.ts';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: process.env.PORT ?? '4000' },
    folder: { type: 'string', default: 'data' },
    app: { type: 'string', default: 'dist' },
    quiet: { type: 'boolean', default: false },
  },
});

const server = await startServer({
  port: Number(values.port),
  folder: values.folder,
  appFolder: values.app && resolve(values.app),
  publicAddress: addressSetting('PUBLIC_ADDRESS'),
  quiet: values.quiet,
}).catch((error: Error) => {
  if (!(error instanceof InUse)) throw error;
  console.error(error.message);
  process.exit(1);
});
console.log(values.quiet ? `listening on ${server.port}` : greeting(server.port, values.app ? 'The app runs' : 'The services run'));

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => void server.close().then(() => process.exit(0)));
}
