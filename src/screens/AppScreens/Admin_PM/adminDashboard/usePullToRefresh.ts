import { useState } from 'react';
import { useLater } from '@/services/timing';

/** Shows that something is refreshed for this long; the flag's changes make its holder load again. */
export function usePullToRefresh(ms: number, setToggle: (toggle: boolean) => void) {
  const later = useLater();
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = () => {
    setRefreshing(true);
    setToggle(false);
    later(ms, () => {
      setToggle(true);
      setRefreshing(false);
    });
  };
  return { refreshing, onRefresh };
}
