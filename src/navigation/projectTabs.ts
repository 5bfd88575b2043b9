import type { ComponentType } from 'react';
import type { ProjectTabProps } from '@/domain/projects/types';
import { Activity } from '@/screens/AppScreens/Admin_PM/Projects/Home/Activity';
import { PurchaseOrder } from '@/screens/AppScreens/Admin_PM/Projects/Home/PurchaseOrder';
import { Timeline } from '@/screens/AppScreens/Admin_PM/Projects/Home/Timelines/Timeline';

type ProjectTab = {
  name: string;
  /** Shows only to those who may use this feature. */
  feature?: string;
  /** Without it the plain page shows. */
  Tab?: ComponentType<ProjectTabProps>;
};

/** Which component each tab of a project shows, in their order. */
const tabs: ProjectTab[] = [
  { name: 'Activity', Tab: Activity },
  { name: 'Files', feature: 'fileManager' },
  { name: 'Timelines', feature: 'timelines', Tab: Timeline },
  { name: 'Tasks', feature: 'taskManager' },
  { name: 'Quotation', feature: 'quotation' },
  { name: 'Purchase Order', feature: 'purchaseOrder', Tab: PurchaseOrder },
  { name: 'Accounts', feature: 'accounts' },
  { name: 'MOM', feature: 'mom' },
  { name: 'Inventory' },
];

export const tabsFor = (featuresList: string[]) =>
  tabs.filter(({ feature }) => feature === undefined || featuresList.includes(feature));
