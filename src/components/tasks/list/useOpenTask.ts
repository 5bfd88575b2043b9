import type { TaskSpecificTabParams } from '@/domain/tasks/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useAppDispatch } from '@/store';
import { setTaskData } from '@/store/taskMan/actions';

/** Opens a task in the screen of its kind, or for a daily report in the report's own. */
export function useOpenTask() {
  const navigation = useStaffNavigation();
  const dispatch = useAppDispatch();
  return (task: TaskSpecificTabParams) => {
    const { data, cameFrom } = task;
    dispatch(setTaskData(data));
    if (cameFrom === 'DPR') navigation.navigate('TaskSpecificTab-Dpr', { data, cameFrom });
    else navigation.navigate('TaskSpecificTab', task);
  };
}
