import { requireKind } from './addresses';

/** Browsers keep what they fetched, and refuse servers that they can't verify, by themselves. */
export async function readStoredFile(address: string): Promise<string | Uint8Array> {
  requireKind(address, 'web');
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The file's server answered ${answer.status}`);
  return new Uint8Array(await answer.arrayBuffer());
}
