import type { ComponentProps } from 'react';
import type { LeadsHome as Home } from '@/screens/AppScreens/Admin_PM/LeadManagement/LeadsHome';
import { lazyScreen } from './lazyScreen';

// The areas whose lists stand on the staff home, too.
export const Chat = lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Chat/Chat').then((m) => m.Chat));
export { Projects } from '@/screens/AppScreens/Admin_PM/Projects/List/Projects';
export { TaskTab } from '@/screens/AppScreens/Admin_PM/Tasks/TaskTab/TaskTab';

/** Its code comes when the tab is opened: the home opens no slower for it. */
export const LeadsHome = lazyScreen<ComponentProps<typeof Home>>(() =>
  import('@/screens/AppScreens/Admin_PM/LeadManagement/LeadsHome').then((m) => m.LeadsHome),
);
