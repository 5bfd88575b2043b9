import type { Position } from '@/platform/position';
import { useLatest } from '@/services/loading';
import { findPoint } from '@/services/places';

/**
 * Returns a function that looks up an address, and `otherwise` if the address isn't found. It returns undefined if neither is
 * found or if another lookup has started since then.
 */
export function useLocate() {
  const ask = useLatest();
  return async (address: string, otherwise?: string): Promise<Position | undefined> => {
    const current = ask();
    const point = await findPoint(address, otherwise);
    return current() ? point : undefined;
  };
}
