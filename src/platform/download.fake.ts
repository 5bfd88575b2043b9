import type { Download } from './download';
import { safeFileName } from './fileNames';

/** The content of the downloaded files, by name. */
export const device: { downloads: Record<string, string> } = { downloads: {} };

export async function downloadFile({ address, name, headers }: Download) {
  const answer = await fetch(address, { headers });
  if (!answer.ok) throw new Error(`The file's server answered ${answer.status}`);
  device.downloads[safeFileName(name)] = await answer.text();
}
