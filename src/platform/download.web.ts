import { requireKind } from './addresses';
import type { Download } from './download';
import { fetchFile } from './fetchFile';
import { safeFileName } from './fileNames';

// How long to keep the file in memory: the browser reads it some time after the click.
const UNTIL_SAVED = 60_000;

export async function downloadFile({ address, name, headers }: Download): Promise<void> {
  requireKind(address, 'web');
  const answer = await fetchFile(address, { headers });
  if (!answer.ok) throw new Error(`The file's server answered ${answer.status}`);
  const link = document.createElement('a');
  link.href = URL.createObjectURL(await answer.blob());
  link.download = safeFileName(name);
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), UNTIL_SAVED);
}
