// Starts the services and the development server, which reloads the app after each change.
import { parseArgs } from 'node:util';
import { develop } from './develop.ts';
import { announce } from './look/server.ts';

const port = Number(process.env.PORT ?? 4000);
const services = `http://localhost:${port}`;
const given = process.argv.slice(2);
const { values } = parseArgs({ args: given, options: { port: { type: 'string', short: 'p' } }, strict: false });
await develop(port, ['start', '--web', ...given], { env: { SERVER_ADDRESS: services } });
// `npm run look` takes its pictures from this server while it runs.
announce({ app: `http://localhost:${values.port ?? 8081}`, services });
