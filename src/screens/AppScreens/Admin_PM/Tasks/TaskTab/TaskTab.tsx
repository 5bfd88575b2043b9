import { TopTabs } from '@/components/TopTabs';
import type { StaffNavigation } from '@/navigation/navigationRef';
import { ProjectView } from './ProjectView';
import { TaskView } from './TaskView';

export type TaskTabProps = {
  /** Navigation of the screen around the tab. */
  navigation: StaffNavigation;
  /** Called when the user pulls to refresh: each change makes the staff home reload its own data, too. */
  setToggle?: (change: (toggle: boolean) => boolean) => void;
};

/** Shows the tasks that concern the user: by project, or by date. */
export const TaskTab = (props: TaskTabProps) => (
  <TopTabs
    lazy
    tabs={[
      { name: 'Project View', draw: () => <ProjectView {...props} /> },
      { name: 'Task View', draw: () => <TaskView /> },
    ]}
  />
);
