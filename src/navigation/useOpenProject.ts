import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useAppDispatch } from '@/store';
import { setProID } from '@/store/loader/actions';

/** Returns a function that opens a project's home. It first makes the project the current one: its tabs then load at once. */
export function useOpenProject() {
  const navigation = useStaffNavigation();
  const dispatch = useAppDispatch();
  return (project: StaffRoutes['Project_Home']) => {
    dispatch(setProID(project.projectId));
    navigation.navigate('Project_Home', project);
  };
}
