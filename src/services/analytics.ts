import { useFocusEffect } from '@react-navigation/native';
import { analytics } from '@/platform/analytics';

export const { logEvent, setUserId } = analytics;

/** Tells how long a screen was looked at, each time it was. */
export function usePageVisited(screen: string) {
  useFocusEffect(() => analytics.startEvent('Page Visited', { screen }));
}
