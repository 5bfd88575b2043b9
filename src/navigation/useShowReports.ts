import { CommonActions } from '@react-navigation/native';
import { useStaffNavigation } from './navigationRef';
import type { StaffRoutes } from './routes';

/** The screens on which the user makes a report. */
const steps: (keyof StaffRoutes)[] = [
  'SelectProjectsToUpdateTasksScreen',
  'SelectedProjectsToUpdateTask',
  'TaskSpecificTab-Dpr',
  'SelectProjectsForMaterialReqScreen',
  'materialReqSelectedProjectsScreen',
  'DailyProgressReportScreen',
  'Create_Report_TasksPage',
  'Create_Report_MRPage',
  'Create_Report_MRNew',
];

/**
 * Returns a function that opens the list of reports once a report is sent or discarded. It removes the report's screens
 * from the stack, so that the user can't go back to them.
 */
export function useShowReports() {
  const navigation = useStaffNavigation();
  return () =>
    navigation.dispatch((state) => {
      const first = state.routes.findIndex(({ name }) => (steps as string[]).includes(name));
      const below = state.routes.slice(0, first);
      const routes = below.at(-1)?.name === 'Create_Report' ? below : [...below, { name: 'Create_Report' }];
      return CommonActions.reset({ ...state, routes, index: routes.length - 1 });
    });
}
