import { requireKind } from './addresses';

/** Browsers cache the files and verify the server's certificate themselves. */
export async function readStoredFile(address: string): Promise<string | Uint8Array> {
  requireKind(address, 'web');
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The file's server answered ${answer.status}`);
  return new Uint8Array(await answer.arrayBuffer());
}
