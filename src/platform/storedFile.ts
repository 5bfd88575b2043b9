import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { Directory, File, Paths } from 'expo-file-system';
import { requireKind } from './addresses';

/**
 * The bytes of a file from the web, on phones as base64. A second look comes from the cache: stored files never
 * change. Rejects when the file can't be had, also when the server's certificate can't be verified.
 */
export async function readStoredFile(address: string): Promise<string | Uint8Array> {
  requireKind(address, 'web');
  const folder = new Directory(Paths.cache, 'stored');
  folder.create({ idempotent: true, intermediates: true });
  const name = bytesToHex(sha256(utf8ToBytes(address)));
  const file = new File(folder, name);
  if (!file.exists) {
    // A download that breaks off must not pass for the whole file.
    const part = await File.downloadFileAsync(address, new File(folder, `${name}.part`), { idempotent: true });
    await part.move(file);
  }
  return file.base64();
}
