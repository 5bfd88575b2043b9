import type { FeatureKind } from '@/components/FeatureIcon';
import type { StaffRoutes } from '@/navigation/routes';

type ToolRoute = 'Select_Project' | 'Project_List' | 'Create_Report' | 'Leads_Home';

export type Tile = {
  title: string;
  icon: FeatureKind;
  /** Who may use this feature sees the tile. */
  feature: string;
  /** The route, and the tool's key as it is given there. */
  opens: { [Route in ToolRoute]: [Route, NonNullable<StaffRoutes[Route]>] }[ToolRoute];
};

const tiles: Tile[] = [
  { title: 'Files', icon: 'files', feature: 'fileManager', opens: ['Select_Project', { cameFrom: 'fileManager' }] },
  { title: 'Accounts', icon: 'accounts', feature: 'accounts', opens: ['Select_Project', { cameFrom: 'accounts' }] },
  { title: 'Quotation', icon: 'quotation', feature: 'quotation', opens: ['Select_Project', { cameFrom: 'quotation' }] },
  { title: 'MOM', icon: 'mom', feature: 'mom', opens: ['Select_Project', { cameFrom: 'mom' }] },
  { title: 'PO', icon: 'orders', feature: 'purchaseOrder', opens: ['Project_List', { cameFrom: 'po' }] },
  { title: 'Timelines', icon: 'timelines', feature: 'timelines', opens: ['Select_Project', { cameFrom: 'timelines' }] },
  { title: 'Reports', icon: 'reports', feature: 'reports', opens: ['Create_Report', { cameFrom: 'reports' }] },
  { title: 'Leads', icon: 'leads', feature: 'crm', opens: ['Leads_Home', { cameFrom: 'leads' }] },
];

export const tilesFor = (featuresList: string[]) => tiles.filter(({ feature }) => featuresList.includes(feature));
