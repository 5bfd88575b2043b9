import { CommonActions } from '@react-navigation/native';
import { targetOf } from '@/domain/features';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useShowTasks } from '@/navigation/useShowTasks';
import type { NotificationRecord } from '@/services/notifications';
import { mayUse } from '@/services/signedInUser';
import { useAppDispatch } from '@/store';
import { setProID, setProName } from '@/store/loader/actions';

/** Returns a function that opens what a notification is about. */
export function useNavigateToFeature(featuresList: string[] | undefined, inProject: boolean) {
  const navigation = useStaffNavigation();
  const dispatch = useAppDispatch();
  const showTasks = useShowTasks();

  return (record: NotificationRecord) => {
    const { projectId, projectName } = record;
    const target = targetOf(record, inProject, mayUse(featuresList));
    if ('tasks' in target) {
      showTasks(target.tasks, projectId, '', record.notification);
    } else if ('tab' in target) {
      navigation.navigate('Admin_PMHome', target.tab && { screen: target.tab }, { pop: true });
    } else {
      if (target.screen === 'Accounts_Home' && projectId) {
        // The accounts screen shows the current project, so first make the notification's project the current one.
        dispatch(setProID(projectId));
        dispatch(setProName(projectName));
      }
      const tab = target.screen === 'Files_Home' ? record.featureLink : undefined;
      navigation.dispatch(CommonActions.navigate(target.screen, { projectId, projectName, featuresList, tab }));
    }
  };
}
