import type { Position } from '@/platform/position';
import { useLatest } from '@/services/loading';
import { findPoint } from '@/services/places';

/** Looks addresses up. Gives nothing for one that isn't found, or when another was asked for since. */
export function useLocate() {
  const ask = useLatest();
  return async (address: string): Promise<Position | undefined> => {
    const current = ask();
    const point = await findPoint(address);
    return current() ? point : undefined;
  };
}
