import { type AddressInfo, createServer } from 'node:net';

/** Says what to do when another program listens on a port, before anything is built for it. */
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

/** What somebody can mend is said in a line, without a stack. */
export async function prepare(work: () => Promise<void>) {
  await work().catch((error: Error) => {
    console.error(error.message);
    process.exit(1);
  });
}
