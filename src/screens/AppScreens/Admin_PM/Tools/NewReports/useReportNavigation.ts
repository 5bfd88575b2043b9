import { type NavigationProp, useNavigation } from '@react-navigation/native';
import type { ReportRoutes } from '@/navigation/routes';

/**
 * Returns the navigation of the stack that shows the screen: the staff stack for a team's report, the reports' own stack
 * for all others.
 */
export const useReportNavigation = () => useNavigation<NavigationProp<ReportRoutes>>();
