import { build } from './build.ts';
import { needPort, prepare } from './ports.ts';

await prepare(async () => {
  await needPort(Number(process.env.PORT ?? 4000), ', or choose another with PORT=4001 npm start');
  await build();
});
// As soon as the services listen, they print their address and the sample users.
await import('../backend/main.ts');
