import type { DeviceStorage } from './storage';

// The key lives in the browser's database as an object that no script can read out.
const DATABASE = 'device';
const KEYS = 'keys';

function openDatabase(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open(DATABASE, 1);
    request.onupgradeneeded = () => request.result.createObjectStore(KEYS);
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

const settled = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

async function loadKey(): Promise<CryptoKey> {
  const database = await openDatabase();
  const created = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  // One transaction, so that two tabs opened at once settle on one key.
  const keys = database.transaction(KEYS, 'readwrite').objectStore(KEYS);
  const stored = (await settled(keys.get('storage'))) as CryptoKey | undefined;
  if (stored) return stored;
  await settled(keys.put(created, 'storage'));
  return created;
}

let key: Promise<CryptoKey> | undefined;
const theKey = () => (key ??= loadKey());

const toText = (bytes: Uint8Array) => {
  let text = '';
  for (let at = 0; at < bytes.length; at += 0x8000) text += String.fromCharCode(...bytes.subarray(at, at + 0x8000));
  return btoa(text);
};
const toBytes = (text: string) => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));

const IV_LENGTH = 12;

export const storage: DeviceStorage = {
  async getItem(name) {
    const stored = localStorage.getItem(name);
    if (stored === null) return null;
    const bytes = toBytes(stored);
    const iv = bytes.subarray(0, IV_LENGTH);
    const plain = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await theKey(), bytes.subarray(IV_LENGTH));
    return new TextDecoder().decode(plain);
  },
  async setItem(name, value) {
    const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH));
    const sealed = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await theKey(), new TextEncoder().encode(value));
    const bytes = new Uint8Array(IV_LENGTH + sealed.byteLength);
    bytes.set(iv);
    bytes.set(new Uint8Array(sealed), IV_LENGTH);
    localStorage.setItem(name, toText(bytes));
  },
  async removeItem(name) {
    localStorage.removeItem(name);
  },
};
