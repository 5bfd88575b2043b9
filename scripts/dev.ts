// The development server with reload on save, and the services beside it.
import { parseArgs } from 'node:util';
import { develop } from './develop.ts';
import { announce } from './look/server.ts';

const port = Number(process.env.PORT ?? 4000);
const services = `http://localhost:${port}`;
const given = process.argv.slice(2);
const { values } = parseArgs({ args: given, options: { port: { type: 'string', short: 'p' } }, strict: false });
await develop(port, ['start', '--web', ...given], { env: { SERVER_ADDRESS: services } });
// Pictures are taken from it while it runs.
announce({ app: `http://localhost:${values.port ?? 8081}`, services });
