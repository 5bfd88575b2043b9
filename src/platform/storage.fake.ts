import type { DeviceStorage } from './storage';

const values = new Map<string, string>();

export const storage: DeviceStorage & { clear(): void } = {
  getItem: async (key) => values.get(key) ?? null,
  setItem: async (key, value) => void values.set(key, value),
  removeItem: async (key) => void values.delete(key),
  clear: () => values.clear(),
};
