import { createHash } from 'node:crypto';
import { createWriteStream, mkdirSync, readdirSync, renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import type { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { type Database, newId } from '../database.ts';
import { ADDRESS_PLACEHOLDER, Refusal, refuse } from '../service.ts';

/** A record of "storedFiles". The content lies in the folder under the name `file`, so that a key never becomes a path. */
type StoredFile = { file: string; type: string; etag: string };

export const LARGEST_FILE = 500 * 1024 * 1024;

const UNFINISHED = '.part';

const isKey = (key: string) =>
  key.length <= 1024 && /^\P{Cc}+$/u.test(key) && key.split('/').every((part) => !['', '.', '..'].includes(part));

/** Decodes a percent-encoded text. Returns any other text unchanged. */
export function decoded(text: string) {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

const FILES = `${ADDRESS_PLACEHOLDER}/storage/`;

/** Returns the record of the stored file that a link points to. */
export const fileAt = (database: Database, link: string) =>
  link.startsWith(FILES) ? database.get<StoredFile>('storedFiles', decoded(link.slice(FILES.length))) : undefined;

export function openFiles(database: Database, folder: string) {
  mkdirSync(folder, { recursive: true });
  for (const name of readdirSync(folder)) if (name.endsWith(UNFINISHED)) rmSync(join(folder, name));

  return {
    folder,
    find: (bucket: string, key: string) => database.get<StoredFile>('storedFiles', `${bucket}/${key}`),
    /** Stores a new file and returns its link. A stored file never changes. */
    async save(bucket: string, key: string, type: string, content: Readable & { truncated?: boolean }) {
      if (!isKey(key)) return refuse(400, 'The file can’t be kept under this name');
      const file = newId();
      const unfinished = join(folder, file + UNFINISHED);
      const hash = createHash('md5');
      content.on('data', (piece: Buffer) => hash.update(piece));
      try {
        await pipeline(content, createWriteStream(unfinished, { flush: true }));
        if (content.truncated) return refuse(413, 'The file is too large');
        if (this.find(bucket, key)) return refuse(409, 'There is a file of this name');
        renameSync(unfinished, join(folder, file));
      } catch (error) {
        rmSync(unfinished, { force: true });
        // Errors of the file system have a `syscall`. All others mean that the upload broke off.
        if (error instanceof Refusal || (error as NodeJS.ErrnoException).syscall) throw error;
        return refuse(400, 'The file did not arrive whole');
      }
      const etag = hash.digest('hex');
      database.transaction(() => database.add<StoredFile>('storedFiles', '', { _id: `${bucket}/${key}`, file, type, etag }));
      return { etag, link: `${FILES}${[bucket, ...key.split('/')].map(encodeURIComponent).join('/')}` };
    },
  };
}
