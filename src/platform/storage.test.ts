import type { DeviceStorage } from './storage';

/**
 * The device's files. The app ends when `stepsLeft` file operations are done: nothing it begins after that happens. The
 * system's key store fails `keyFailures` times.
 */
const mockDevice = { files: new Map<string, string>(), stepsLeft: Infinity, keyFailures: 0 };

const mockStep = (work: () => void) => {
  if (mockDevice.stepsLeft <= 0) return new Promise<never>(() => {});
  mockDevice.stepsLeft -= 1;
  return Promise.resolve(work());
};

jest.mock('expo-secure-store', () => ({
  getItemAsync: async () => {
    if (mockDevice.keyFailures-- > 0) throw new Error('The key store is busy');
    return 'key';
  },
  setItemAsync: async () => {},
}));

// Replaces encryption: adds a dot to the end of the text. If the dot is missing, the text is incomplete and can't be
// decrypted.
jest.mock('expo-crypto', () => ({
  AESEncryptionKey: { import: async () => 'key' },
  AESSealedData: { fromCombined: (text: string) => text },
  aesEncryptAsync: async (text: Uint8Array) => ({ combined: async () => `${new TextDecoder().decode(text)}.` }),
  aesDecryptAsync: async (text: string) => {
    if (!text.endsWith('.')) throw new Error('Can’t decrypt');
    return new TextEncoder().encode(text.slice(0, -1));
  },
}));

jest.mock('expo-file-system', () => {
  const { files } = mockDevice;
  class File {
    uri: string;
    constructor(...parts: string[]) {
      this.uri = parts.join('/');
    }
    get exists() {
      return files.has(this.uri);
    }
    bytes = async () => files.get(this.uri);
    delete = () => files.delete(this.uri);
    // On phones, too, the app can end halfway through these functions: `write` stores one part after another, and `move`
    // first deletes its target.
    async write(text: string) {
      await mockStep(() => files.set(this.uri, text.slice(0, 2)));
      await mockStep(() => files.set(this.uri, text));
    }
    async move(target: File) {
      await mockStep(() => files.delete(target.uri));
      await mockStep(() => {
        files.set(target.uri, files.get(this.uri)!);
        files.delete(this.uri);
      });
    }
  }
  return { File, Paths: { document: 'file:///data' } };
});

/** Starts the app again, with the files that the previous run has left. */
function restart(): DeviceStorage {
  mockDevice.stepsLeft = Infinity;
  jest.resetModules();
  return jest.requireActual<{ storage: DeviceStorage }>('./storage').storage;
}

test.each([
  [0, 'first'],
  [1, 'first'],
  [2, 'second'],
  [3, 'second'],
  [4, 'second'],
])('a value survives if the app ends after %i steps of storing the next one', async (steps, kept) => {
  await restart().setItem('@token', 'first');
  const running = restart();
  mockDevice.stepsLeft = steps;
  void running.setItem('@token', 'second');
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(await restart().getItem('@token')).toBe(kept);

  // If the app also ends while it stores a third value, the stored one must still be there.
  const again = restart();
  mockDevice.stepsLeft = 1;
  void again.setItem('@token', 'third');
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(await restart().getItem('@token')).toBe(kept);
});

test('what is asked of one value at once happens in turn', async () => {
  const running = restart();
  await Promise.all([running.setItem('form', 'a long text'), running.setItem('form', 'b'), running.removeItem('form')]);
  expect(await running.getItem('form')).toBeNull();
  await Promise.all([running.removeItem('form'), running.setItem('form', 'c')]);
  expect(await running.getItem('form')).toBe('c');
});

test('what could not be read at the start is not overwritten', async () => {
  await restart().setItem('drafts', 'begun');
  mockDevice.keyFailures = 1;
  expect(await restart().getItem('drafts')).toBe('begun');

  mockDevice.keyFailures = 4;
  const locked = restart();
  await expect(locked.getItem('drafts')).rejects.toThrow('busy');
  await expect(locked.setItem('drafts', 'empty')).rejects.toThrow('busy');
  expect(await restart().getItem('drafts')).toBe('begun');
});
