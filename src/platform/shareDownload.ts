import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { downloadLink } from './addresses';
import type { Download } from './download';
import { safeFileName } from './fileNames';

/** Downloads a file and opens the system's share sheet, in which the user can save the file or send it to somebody. */
export async function shareDownload({ address, name, headers }: Download): Promise<void> {
  const link = downloadLink(address);
  const folder = new Directory(Paths.cache, 'downloads');
  folder.create({ idempotent: true, intermediates: true });
  // Older phones refuse square brackets in the name of a file that the app creates.
  const target = new File(folder, safeFileName(name).replace(/[[\]]/g, '-'));
  const { uri } = await File.downloadFileAsync(link, target, { headers, idempotent: true });
  await shareAsync(uri);
}
