import { build } from './build.ts';

await build();
// The services print their address and the sample people when they listen.
await import('../backend/main.ts');
