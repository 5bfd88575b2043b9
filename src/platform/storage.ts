import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync } from 'expo-crypto';
import { File, Paths } from 'expo-file-system';
import * as SecureStore from 'expo-secure-store';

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
    // `move` deletes the old file first. If the app ended right then, the new file has the value. If the new file is
    // incomplete, it can't be decrypted and there is no value.
    return next.exists ? read(next).catch(() => null) : null;
  },
  async setItem(name, value) {
    const sealed = await aesEncryptAsync(new TextEncoder().encode(value), await theKey());
    // The system may end the app at any moment, so keep the old file until the new one is complete.
    const next = nextOf(name);
    await next.write(await sealed.combined());
    await next.move(fileOf(name), { overwrite: true });
  },
  async removeItem(name) {
    for (const file of [nextOf(name), fileOf(name)]) if (file.exists) await file.delete();
  },
};
