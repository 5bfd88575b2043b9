import type { DeviceStorage } from '@/platform/storage';

/** Keeps the latest text under this name. One write runs at a time: what changes meanwhile is written after it. */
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
        // The state in memory goes on; the next change is written again.
      }
    }
    writing = undefined;
  };
  return (text: () => string) => {
    next = text;
    writing ??= Promise.resolve().then(write);
  };
}
