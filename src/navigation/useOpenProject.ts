import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useAppDispatch } from '@/store';
import { setProID } from '@/store/loader/actions';

/** Opens a project's own screen. The project is the current one by then, so that its tabs needn't wait for that. */
export function useOpenProject() {
  const navigation = useStaffNavigation();
  const dispatch = useAppDispatch();
  return (project: StaffRoutes['Project_Home']) => {
    dispatch(setProID(project.projectId));
    navigation.navigate('Project_Home', project);
  };
}
