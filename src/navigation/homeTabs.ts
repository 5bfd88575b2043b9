import type { ComponentProps } from 'react';
import type { LeadsHome as Home } from '@/screens/AppScreens/Admin_PM/LeadManagement/LeadsHome';
import { lazyScreen } from './lazyScreen';

// The areas whose lists the staff home also shows.
export const Chat = lazyScreen(() => import('@/screens/AppScreens/Admin_PM/Chat/Chat').then((m) => m.Chat));
export { Projects } from '@/screens/AppScreens/Admin_PM/Projects/List/Projects';
export { TaskTab } from '@/screens/AppScreens/Admin_PM/Tasks/TaskTab/TaskTab';

/** The app loads this code only when the user opens the tab, so that the home opens faster. */
export const LeadsHome = lazyScreen<ComponentProps<typeof Home>>(() =>
  import('@/screens/AppScreens/Admin_PM/LeadManagement/LeadsHome').then((m) => m.LeadsHome),
);
