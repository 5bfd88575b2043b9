import { build } from './build.ts';
import { needPort, prepare } from './ports.ts';

await prepare(async () => {
  await needPort(Number(process.env.PORT ?? 4000), ', or choose another with PORT=4001 npm start');
  await build();
});
// The services print their address and the sample people when they listen.
await import('../backend/main.ts');
