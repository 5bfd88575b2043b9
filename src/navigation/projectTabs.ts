import type { ComponentType } from 'react';
import { features } from '@/domain/features';
import type { ProjectTabProps } from '@/domain/projects/types';
import { Activity } from '@/screens/AppScreens/Admin_PM/Projects/Home/Activity';
import { Tasks } from '@/screens/AppScreens/Admin_PM/Projects/Home/Tasks/Tasks';
import { Timeline } from '@/screens/AppScreens/Admin_PM/Projects/Home/Timelines/Timeline';
import { Accounts } from '@/screens/AppScreens/Admin_PM/Tools/Accounts/AccountsHome';
import { InventoryHome } from '@/screens/AppScreens/Admin_PM/Tools/Inventory/InventoryHome';
import { PurchaseOrder } from '@/screens/AppScreens/Admin_PM/Tools/PO/SingleProject';
import { Quotation } from '@/screens/AppScreens/Admin_PM/Tools/Quotation/Quotation';
import { mayUse } from '@/services/signedInUser';
import { lazyScreen } from './lazyScreen';

// The app loads this code only when the user opens the tab, so that a project opens faster.
const Files = lazyScreen<ProjectTabProps>(() =>
  import('@/screens/AppScreens/Admin_PM/Tools/FileManagerV2/FilesTab').then((m) => m.Files),
);
const Minutes = lazyScreen<ProjectTabProps>(() => import('@/screens/AppScreens/Admin_PM/Tools/MOM/MomHome').then((m) => m.MomTab));

type ProjectTab = {
  name: string;
  /** The tab shows only if the user may use the feature with this key. */
  key?: string;
  Tab: ComponentType<ProjectTabProps>;
};

/** The tabs of a project, in their order. */
const tabs: ProjectTab[] = [
  { name: 'Activity', Tab: Activity },
  { name: 'Files', key: features.files.key, Tab: Files },
  { name: 'Timelines', key: features.timelines.key, Tab: Timeline },
  { name: 'Tasks', key: features.tasks.key, Tab: Tasks },
  { name: 'Quotation', key: features.quotation.key, Tab: Quotation },
  { name: 'Purchase Order', key: features.orders.key, Tab: PurchaseOrder },
  { name: 'Accounts', key: features.accounts.key, Tab: Accounts },
  { name: 'MOM', key: features.mom.key, Tab: Minutes },
  { name: 'Inventory', Tab: InventoryHome },
];

export function tabsFor(featuresList: string[]) {
  const maySee = mayUse(featuresList);
  return tabs.filter(({ key }) => key === undefined || maySee(key));
}
