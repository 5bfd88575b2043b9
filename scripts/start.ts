import { build } from './build.ts';
import { addressInNetwork, needPort, prepare } from './ports.ts';

const port = Number(process.env.PORT ?? 4000);
await prepare(async () => {
  await needPort(port, ', or choose another with PORT=4001 npm start');
  await build();
});
// As soon as the services listen, they print their address and the sample users.
await import('../backend/main.ts');
const address = await addressInNetwork();
if (address) console.log(`On a phone in the same network, open  http://${address}:${port}\n`);
