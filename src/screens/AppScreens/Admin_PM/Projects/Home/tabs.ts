import type { ComponentType } from 'react';
import type { CompanySettingDetails } from '@/domain/company/types';
import { Activity } from './Activity';
import { PurchaseOrder } from './PurchaseOrder';
import { Timeline } from './Timelines/Timeline';

export type ProjectTabProps = {
  projectId: string;
  /** As the screen was opened with; absent where only the id was known. */
  projectName?: string;
  /** As the project is called now; absent until it is loaded. */
  name?: string;
  compDetails: Partial<CompanySettingDetails>;
};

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
