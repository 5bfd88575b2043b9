import { createSocket } from 'node:dgram';
import { type AddressInfo, createServer } from 'node:net';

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

/** Returns this computer's address in the network that leads to the internet: others, such as Docker's, lead to no phone. */
export const addressInNetwork = () =>
  new Promise<string | undefined>((resolve) => {
    const socket = createSocket('udp4');
    // This sends nothing, but makes the system choose a network for the address.
    socket.connect(9, '198.51.100.1', (error?: Error) => {
      resolve(error ? undefined : socket.address().address);
      socket.close();
    });
  });

/**
 * Returns the settings of an app for phones. There `localhost` is the phone itself, so the app needs this computer's
 * address in the network. Without a network only emulators and simulators reach the services.
 */
export async function settingsForPhones(port: number, platform: string) {
  // Android's emulator calls this computer 10.0.2.2.
  const alone = platform === 'android' ? '10.0.2.2' : 'localhost';
  return { SERVER_ADDRESS: `http://${(await addressInNetwork()) ?? alone}:${port}` };
}

/** Runs a preparation. If it fails, prints the error in one line without a stack, as the user can solve the problem. */
export async function prepare(work: () => Promise<void>) {
  await work().catch((error: Error) => {
    console.error(error.message);
    process.exit(1);
  });
}
