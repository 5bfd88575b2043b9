import type { DeviceStorage } from '@/platform/storage';

/**
 * Returns a function that stores the latest text under `name`. Only one write runs at a time; the next one stores what has
 * changed meanwhile.
 */
export function latestWrite(storage: DeviceStorage, name: string) {
  let next: (() => string) | undefined;
  let writing: Promise<unknown> | undefined;
  const write = async () => {
    while (next) {
      const text = next();
      next = undefined;
      try {
        await storage.setItem(name, text);
      } catch {
        // Ignore the error: the app continues with the state in memory, and the next change triggers another write.
      }
    }
    writing = undefined;
  };
  return (text: () => string) => {
    next = text;
    writing ??= Promise.resolve().then(write);
  };
}
