import { type AddressInfo, createServer } from 'node:net';
import { networkInterfaces } from 'node:os';

/** Fails with advice for the user if another program listens on the port. Call it before building anything. */
export async function needPort(port: number, advice: string) {
  await new Promise<void>((resolve, reject) => {
    const server = createServer();
    server.once('error', ({ code, message }: NodeJS.ErrnoException) =>
      reject(new Error(code === 'EADDRINUSE' ? `Port ${port} is taken: stop the program that uses it${advice}.` : message)),
    );
    server.listen(port, '0.0.0.0', () => server.close(() => resolve()));
  });
}

export function freePort() {
  return new Promise<number>((resolve, reject) => {
    const server = createServer();
    server.once('error', reject);
    server.listen(0, () => {
      const { port } = server.address() as AddressInfo;
      server.close(() => resolve(port));
    });
  });
}

/**
 * Returns the settings of an app for phones. There `localhost` is the phone itself, so the app needs this computer's
 * address in the network. Without a network only emulators reach the services: they call this computer 10.0.2.2.
 */
export function settingsForPhones(port: number) {
  const addresses = Object.values(networkInterfaces()).flatMap((given = []) => given);
  const inNetwork = addresses.find(({ family, internal }) => family === 'IPv4' && !internal);
  return { SERVER_ADDRESS: `http://${inNetwork?.address ?? '10.0.2.2'}:${port}` };
}

/** Runs a preparation. If it fails, prints the error in one line without a stack, as the user can solve the problem. */
export async function prepare(work: () => Promise<void>) {
  await work().catch((error: Error) => {
    console.error(error.message);
    process.exit(1);
  });
}
