import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { requireKind } from './addresses';
import type { Download } from './download';
import { safeFileName } from './fileNames';

/** Downloads a file and opens the system's share sheet, in which the user can save the file or send it to somebody. */
export async function shareDownload({ address, name, headers }: Download): Promise<void> {
  requireKind(address, 'web');
  const folder = new Directory(Paths.cache, 'downloads');
  folder.create({ idempotent: true, intermediates: true });
  const target = new File(folder, safeFileName(name));
  const { uri } = await File.downloadFileAsync(address, target, { headers, idempotent: true });
  await shareAsync(uri);
}
