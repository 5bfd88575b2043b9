import type { TaskSpecificTabParams } from '@/domain/tasks/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useAppDispatch } from '@/store';
import { setTaskData } from '@/store/taskMan/actions';

/** Returns a function that opens a task in the screen for its type. Daily reports use a screen of their own. */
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
