import type { IconName } from '@/components/Icon';
import type { ProjectTool, StaffRoutes } from '@/navigation/routes';
import type { NotificationRecord } from '@/services/notifications';
import { colors, featureColors } from '@/theme';

/** Where a notification leads: to the user's tasks, to another tab of the staff home, or to a screen. */
export type Target =
  | { tasks: 'Assigned By Me' | 'My Task' }
  | { tab: 'Chat' | undefined }
  | { screen: keyof StaffRoutes };

type Opens = { [Route in 'Project_List' | 'Create_Report' | 'Leads_Home']: [Route, { cameFrom: string }] };

export type FeatureKind = keyof typeof featureColors;

type Feature = {
  icon: IconName;
  /** Of its name in lists; grey without it. */
  ink?: string;
  /** The services' word for it where they list what somebody may use. */
  key?: string;
  home?: keyof StaffRoutes;
  /** Its tile among the tools, in the order of this table. */
  tool?: { title: string; opens: ['Select_Project', { cameFrom: ProjectTool }] | Opens[keyof Opens] };
  /** The name of its tab in a project. */
  tab?: string;
  /** Where its notices lead instead of its home. */
  leads?: Target;
  // Each spells it in its own way, and other spellings than these are unknown.
  notices?: readonly string[];
  approvals?: readonly string[];
  comments?: readonly string[];
};

export const features = {
  files: {
    icon: 'folder',
    ink: featureColors.files,
    key: 'fileManager',
    home: 'Files_Home',
    tool: { title: 'Files', opens: ['Select_Project', { cameFrom: 'fileManager' }] },
    tab: 'Files',
    notices: ['file manager', 'file Manager'],
    approvals: ['File Manager'],
    comments: ['File Manager'],
  },
  accounts: {
    icon: 'cash-multiple',
    key: 'accounts',
    home: 'Accounts_Home',
    tool: { title: 'Accounts', opens: ['Select_Project', { cameFrom: 'accounts' }] },
    tab: 'Accounts',
    notices: ['Accounts'],
    approvals: ['Accounts'],
  },
  quotation: {
    icon: 'file-document-edit',
    ink: '#7A9D54',
    key: 'quotation',
    home: 'Quotation_Home',
    tool: { title: 'Quotation', opens: ['Select_Project', { cameFrom: 'quotation' }] },
    tab: 'Quotation',
    notices: ['Quotation'],
    approvals: ['Quotation'],
  },
  mom: {
    icon: 'note-text',
    ink: '#3D348B',
    key: 'mom',
    home: 'Mom_Home',
    tool: { title: 'MOM', opens: ['Select_Project', { cameFrom: 'mom' }] },
    tab: 'MOM',
    notices: ['MOM'],
    approvals: ['MOM'],
    comments: ['MOM'],
  },
  orders: {
    icon: 'cart',
    ink: '#BD1E54',
    key: 'purchaseOrder',
    home: 'Project_List',
    tool: { title: 'PO', opens: ['Project_List', { cameFrom: 'po' }] },
    tab: 'Purchase Order',
    notices: ['PO', 'po', 'vendor'],
    approvals: ['PO', 'po', 'vendor', 'Vendor & PO'],
  },
  timelines: {
    icon: 'chart-gantt',
    key: 'timelines',
    home: 'Timelines_Home',
    tool: { title: 'Timelines', opens: ['Select_Project', { cameFrom: 'timelines' }] },
    tab: 'Timelines',
  },
  reports: {
    icon: 'chart-box',
    key: 'reports',
    home: 'Create_Report',
    tool: { title: 'Reports', opens: ['Create_Report', { cameFrom: 'reports' }] },
  },
  leads: {
    icon: 'account-star',
    key: 'crm',
    home: 'Leads_Home',
    tool: { title: 'Leads', opens: ['Leads_Home', { cameFrom: 'leads' }] },
    notices: ['Leads', 'LMS'],
  },
  projects: {
    icon: 'office-building',
    ink: featureColors.projects,
    home: 'Project_Home',
    notices: ['projects', 'Project Management'],
    approvals: ['projects'],
  },
  tasks: {
    icon: 'clipboard-check',
    ink: featureColors.tasks,
    key: 'taskManager',
    tab: 'Tasks',
    leads: { tasks: 'Assigned By Me' },
    notices: ['task', 'Task Manager'],
    approvals: ['task', 'tasks'],
    comments: ['Task'],
  },
  rfi: { icon: 'comment-question', leads: { tasks: 'My Task' }, notices: ['RFI'] },
  issues: { icon: 'alert', leads: { tasks: 'My Task' }, notices: ['snag'] },
  material: { icon: 'package-variant-closed' },
  materialIssue: { icon: 'package-up' },
  materialReceived: { icon: 'package-down' },
  notes: { icon: 'pencil' },
  staff: { icon: 'account-hard-hat', home: 'Attendance_Records', notices: ['Attendence', 'Attendance'] },
} as const satisfies Record<FeatureKind, Feature>;

const rows = Object.entries(features) as [FeatureKind, Feature][];

const named = (where: 'notices' | 'approvals' | 'comments', name: string) => rows.find(([, row]) => row[where]?.includes(name));

/** The picture of an unknown one is that of the staff. */
export const approvalIcon = (name: string): FeatureKind => named('approvals', name)?.[0] ?? 'staff';

export const commentInk = (name: string) => named('comments', name)?.[1].ink ?? features.orders.ink;

export function lookOf(noticeName: string): { icon: FeatureKind; ink: string } {
  const [icon, { ink = colors.ghost }] = named('notices', noticeName) ?? named('approvals', noticeName) ?? (['staff', {}] as const);
  return { icon, ink };
}

const staffHome: Target = { tab: undefined };

/** `inProject`: it is listed in its project's home, which then isn't opened again. */
export function targetOf({ featureName, projectId }: Pick<NotificationRecord, 'featureName' | 'projectId'>, inProject = false): Target {
  if (featureName.toLowerCase() === 'chat') return { tab: 'Chat' };
  const [kind, { leads, home }] = named('notices', featureName) ?? [undefined, {} as Feature];
  if (kind === 'projects' && (inProject || !projectId)) return staffHome;
  return leads ?? (home ? { screen: home } : staffHome);
}

/** The tools of those who may use these features. */
export const toolsFor = (keys: string[]) =>
  rows.flatMap(([icon, { key, tool }]) => (tool && key && keys.includes(key) ? [{ icon, ...tool }] : []));
