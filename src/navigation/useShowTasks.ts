import { useContext } from 'react';
import { FeatureRedirectContext } from './FeatureRedirectContext';
import { useStaffNavigation } from './navigationRef';

/** Opens the task tab on one project's tasks: those that the user gave or has, with one of them marked. */
export function useShowTasks() {
  const navigation = useStaffNavigation();
  const redirect = useContext(FeatureRedirectContext);
  return (subTab: 'Assigned By Me' | 'My Task', projectId: string, taskId = '', notice = '') => {
    redirect?.setRedirectInfo((before) => ({
      ...before,
      group: projectId,
      id: taskId,
      topTab: 'Project View',
      screen: 'Task',
      subTab,
      notice,
    }));
    // In one step, or a list of tasks on the way there would take this for itself.
    navigation.navigate('Admin_PMHome', { screen: 'Task', params: { screen: 'Project View' } }, { pop: true });
  };
}
