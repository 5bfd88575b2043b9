import { wait } from '@/services/timing';
import type { DeviceStorage } from './storage';

type Sealer = {
  seal(iv: Uint8Array, plain: Uint8Array): Promise<Uint8Array>;
  open(iv: Uint8Array, sealed: Uint8Array): Promise<Uint8Array>;
};
type Bytes = Uint8Array<ArrayBuffer>;

// The encryption key is in the browser's database, which can keep it as an object that no script can read out.
const DATABASE = 'device';
const KEYS = 'keys';
const KEY_LENGTH = 32;
const IV_LENGTH = 12;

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

/**
 * Returns the stored key. If there is none, stores `created` and returns it. Both happen in one transaction, so that two
 * tabs opened at the same moment use one key.
 */
async function loadOrStoreKey<Key>(created: Key): Promise<Key> {
  const keys = (await openDatabase()).transaction(KEYS, 'readwrite').objectStore(KEYS);
  const stored = (await settled(keys.get('storage'))) as Key | undefined;
  if (!stored) await settled(keys.put(created, 'storage'));
  return stored ?? created;
}

async function systemSealer(): Promise<Sealer> {
  const key = await loadOrStoreKey(
    await crypto.subtle.generateKey({ name: 'AES-GCM', length: KEY_LENGTH * 8 }, false, ['encrypt', 'decrypt']),
  );
  const way = (iv: Uint8Array) => ({ name: 'AES-GCM', iv: iv as Bytes });
  return {
    seal: async (iv, plain) => new Uint8Array(await crypto.subtle.encrypt(way(iv), key, plain as Bytes)),
    open: async (iv, sealed) => new Uint8Array(await crypto.subtle.decrypt(way(iv), key, sealed as Bytes)),
  };
}

// Encrypts with a library, because browsers refuse their own encryption to pages over plain http, as in an office network.
async function ownSealer(): Promise<Sealer> {
  const load = () => import('@noble/ciphers/aes.js');
  // Without this code the app can't read who is signed in, and would ask for the password.
  const { gcm } = await load().catch(() => wait(1000).then(load));
  const key = await loadOrStoreKey(crypto.getRandomValues(new Uint8Array(KEY_LENGTH)));
  return {
    seal: async (iv, plain) => gcm(key, iv).encrypt(plain),
    open: async (iv, sealed) => gcm(key, iv).decrypt(sealed),
  };
}

let sealer: Promise<Sealer> | undefined;
const theSealer = () => (sealer ??= window.isSecureContext ? systemSealer() : ownSealer());

const toText = (bytes: Uint8Array) => {
  let text = '';
  for (let at = 0; at < bytes.length; at += 0x8000) text += String.fromCharCode(...bytes.subarray(at, at + 0x8000));
  return btoa(text);
};
const toBytes = (text: string) => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));

export const storage: DeviceStorage = {
  async getItem(name) {
    const stored = localStorage.getItem(name);
    if (stored === null) return null;
    const bytes = toBytes(stored);
    const { open } = await theSealer();
    return new TextDecoder().decode(await open(bytes.subarray(0, IV_LENGTH), bytes.subarray(IV_LENGTH)));
  },
  async setItem(name, value) {
    const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH));
    const { seal } = await theSealer();
    const sealed = await seal(iv, new TextEncoder().encode(value));
    const bytes = new Uint8Array(IV_LENGTH + sealed.length);
    bytes.set(iv);
    bytes.set(sealed, IV_LENGTH);
    localStorage.setItem(name, toText(bytes));
  },
  async removeItem(name) {
    localStorage.removeItem(name);
  },
};
