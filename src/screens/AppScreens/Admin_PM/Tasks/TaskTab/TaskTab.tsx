import { TopTabs } from '@/components/TopTabs';
import type { StaffNavigation } from '@/navigation/navigationRef';
import { ProjectView } from './ProjectView';
import { TaskView } from './TaskView';

export type TaskTabProps = {
  /** Of the screen that holds the tab. */
  navigation: StaffNavigation;
  /** Each change makes the staff home load its own details again. */
  setToggle?: (change: (toggle: boolean) => boolean) => void;
};

/** The tasks that concern the user: by project, or by date. */
export const TaskTab = (props: TaskTabProps) => (
  <TopTabs
    lazy
    tabs={[
      { name: 'Project View', draw: () => <ProjectView {...props} /> },
      { name: 'Task View', draw: () => <TaskView /> },
    ]}
  />
);
