import { useFocusEffect } from '@react-navigation/native';
import { analytics } from '@/platform/analytics';

export const { logEvent, setUserId } = analytics;

/** Reports how long the user looks at a screen, on each visit. */
export function usePageVisited(screen: string) {
  useFocusEffect(() => analytics.startEvent('Page Visited', { screen }));
}
