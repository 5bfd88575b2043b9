import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync } from 'expo-crypto';
import { File, Paths } from 'expo-file-system';
import * as SecureStore from 'expo-secure-store';
import { wait } from '@/services/timing';

/**
 * The device's key-value store. Its values are in encrypted files. Only the encryption key is in the system's key store,
 * which refuses texts as long as the saved state.
 */
export type DeviceStorage = {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
};

const KEY_NAME = 'storageKey';

async function loadKey() {
  const stored = await SecureStore.getItemAsync(KEY_NAME);
  if (stored) return AESEncryptionKey.import(stored, 'base64');
  const created = await AESEncryptionKey.generate();
  await SecureStore.setItemAsync(KEY_NAME, await created.encoded('base64'));
  return created;
}

/** Loads the key. Tries again a few times, because the system's key store can fail for a moment. */
const findKey = (triesLeft = 3): ReturnType<typeof loadKey> =>
  loadKey().catch(async (error: unknown) => {
    if (triesLeft === 0) throw error;
    await wait(200);
    return findKey(triesLeft - 1);
  });

let key: ReturnType<typeof loadKey> | undefined;

// If `findKey` has failed, don't call it again before the next start: the app would overwrite the values that it couldn't
// read.
const theKey = () => (key ??= findKey());

const fileOf = (name: string) => new File(Paths.document, `${encodeURIComponent(name)}.sealed`);

const nextOf = (name: string) => new File(`${fileOf(name).uri}.next`);

async function read(file: File) {
  const sealed = AESSealedData.fromCombined(await file.bytes());
  return new TextDecoder().decode(await aesDecryptAsync(sealed, await theKey()));
}

/** Replaces the stored file by the new one. `move` deletes the old file first. */
const replace = (name: string, next: File) => next.move(fileOf(name), { overwrite: true });

/** Finishes a write that the end of the app has interrupted, if the new file is complete: otherwise it can't be decrypted. */
async function finishWrite(name: string) {
  const next = nextOf(name);
  if (!next.exists) return;
  const isComplete = await read(next).then(
    () => true,
    () => false,
  );
  if (isComplete) await replace(name, next);
}

const lastTasks = new Map<string, Promise<unknown>>();

/** Runs a task after all earlier ones for the same value, because they use the same files. */
function inTurn<T>(name: string, task: () => Promise<T>): Promise<T> {
  const begin = () => finishWrite(name).then(task);
  const running = (lastTasks.get(name) ?? Promise.resolve()).then(begin, begin);
  lastTasks.set(name, running);
  return running;
}

export const storage: DeviceStorage = {
  getItem: (name) =>
    inTurn(name, async () => {
      const file = fileOf(name);
      return file.exists ? read(file) : null;
    }),
  setItem: (name, value) =>
    inTurn(name, async () => {
      const sealed = await aesEncryptAsync(new TextEncoder().encode(value), await theKey());
      // The system may end the app at any moment, so keep the old file until the new one is complete.
      const next = nextOf(name);
      await next.write(await sealed.combined());
      await replace(name, next);
    }),
  removeItem: (name) =>
    inTurn(name, async () => {
      for (const file of [nextOf(name), fileOf(name)]) if (file.exists) await file.delete();
    }),
};
