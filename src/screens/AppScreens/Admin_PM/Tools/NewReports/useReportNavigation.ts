import { type NavigationProp, useNavigation } from '@react-navigation/native';
import type { ReportRoutes } from '@/navigation/routes';

/** Of the stack that shows the screen: a team's report runs in the staff stack, all others in the reports' own. */
export const useReportNavigation = () => useNavigation<NavigationProp<ReportRoutes>>();
