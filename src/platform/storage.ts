import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync } from 'expo-crypto';
import { File, Paths } from 'expo-file-system';
import * as SecureStore from 'expo-secure-store';

/**
 * The device's key-value store. Values are encrypted at rest; only the key itself is kept by the
 * system's key store, which refuses texts as long as the saved state.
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

let key: ReturnType<typeof loadKey> | undefined;
const theKey = () => (key ??= loadKey());

const fileOf = (name: string) => new File(Paths.document, `${encodeURIComponent(name)}.sealed`);

const nextOf = (name: string) => new File(`${fileOf(name).uri}.next`);

async function read(file: File) {
  const sealed = AESSealedData.fromCombined(await file.bytes());
  return new TextDecoder().decode(await aesDecryptAsync(sealed, await theKey()));
}

export const storage: DeviceStorage = {
  async getItem(name) {
    const [file, next] = [fileOf(name), nextOf(name)];
    if (file.exists) return read(file);
    // `move` deletes the old file first. A new one that isn't whole can't be read.
    return next.exists ? read(next).catch(() => null) : null;
  },
  async setItem(name, value) {
    const sealed = await aesEncryptAsync(new TextEncoder().encode(value), await theKey());
    // The system may end the app at any moment: the old value stands until the new one is whole.
    const next = nextOf(name);
    await next.write(await sealed.combined());
    await next.move(fileOf(name), { overwrite: true });
  },
  async removeItem(name) {
    for (const file of [nextOf(name), fileOf(name)]) if (file.exists) await file.delete();
  },
};
