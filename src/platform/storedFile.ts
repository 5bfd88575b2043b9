import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { Directory, File, Paths } from 'expo-file-system';
import { downloadLink } from './addresses';

/**
 * Returns the content of a file from the web, on phones as Base64. Keeps it in the cache, because stored files never
 * change. Rejects if the download fails, or if the server's certificate can't be verified.
 */
export async function readStoredFile(address: string): Promise<string | Uint8Array> {
  const link = downloadLink(address);
  const folder = new Directory(Paths.cache, 'stored');
  folder.create({ idempotent: true, intermediates: true });
  const name = bytesToHex(sha256(utf8ToBytes(address)));
  const file = new File(folder, name);
  if (!file.exists) {
    // Download under another name first, so that an incomplete file is never used.
    const part = await File.downloadFileAsync(link, new File(folder, `${name}.part`), { idempotent: true });
    await part.move(file);
  }
  return file.base64();
}
