import { File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { requireKind } from './addresses';
import { safeFileName } from './fileNames';

export type Download = {
  address: string;
  /** With its ending. Names from records may hold anything. */
  name: string;
  /** Of the request: `bearer()` where one of the services wants to know who asks, never for other hosts. */
  headers?: Record<string, string>;
};

/** Fetches a file and lets the user keep it or pass it on. Rejects when it can't be had. */
export async function downloadFile({ address, name, headers }: Download): Promise<void> {
  requireKind(address, 'web');
  const target = new File(Paths.document, safeFileName(name));
  const { uri } = await File.downloadFileAsync(address, target, { headers, idempotent: true });
  await shareAsync(uri);
}
