import { useContext } from 'react';
import { FeatureRedirectContext } from './FeatureRedirectContext';
import { useStaffNavigation } from './navigationRef';

/**
 * Returns a function that opens the task tab with the tasks of one project: those that the user has assigned, or their own.
 * The task with the id `taskId` is highlighted.
 */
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
    // Go there in one step: another list of tasks on the way would read the redirect record and clear it.
    navigation.navigate('Admin_PMHome', { screen: 'Task', params: { screen: 'Project View' } }, { pop: true });
  };
}
