import { useState } from 'react';
import { useLater } from '@/services/timing';

/**
 * Shows the refresh spinner for `ms` milliseconds. `setToggle` gets false, then true: both changes make the component that
 * has the flag load again.
 */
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
