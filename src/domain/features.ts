import type { IconName } from '@/components/Icon';
import type { StaffRoutes } from '@/navigation/routes';
import type { NotificationRecord } from '@/services/notifications';
import { colors } from '@/theme';

/** What a notification opens: the user's tasks, another tab of the staff home, or a screen. */
export type Target =
  | { tasks: 'Assigned By Me' | 'My Task' }
  | { tab: 'Chat' | undefined }
  | { screen: keyof StaffRoutes };

type Opens = { [Route in 'Project_List' | 'Create_Report' | 'Leads_Home']: [Route, { cameFrom: string }] };

type Feature = {
  icon: IconName;
  /** The colour behind the icon. */
  color: string;
  /** The colour of the feature's name in lists. Default: grey. */
  ink?: string;
  /** The feature's name in the services' list of what a user may use. */
  key?: string;
  home?: keyof StaffRoutes;
  /**
   * The feature's tile among the tools, in the order of this table. If it has only a title, it opens `home` for a project
   * that the user picks first.
   */
  tool?: string | { title: string; opens: Opens[keyof Opens] };
  /** The screen for one project, if `home` lists all projects. Notifications that name a project open this one. */
  ofProject?: keyof StaffRoutes;
  /** What the feature's notifications open instead of `home`. */
  leadsTo?: Target;
  /** What the notifications open for users who may not use the feature. Default: the same as for everybody else. */
  leadsOthersTo?: Target;
  // The feature's names in notifications, pending approvals and comments, which each spell them differently.
  notices?: readonly string[];
  approvals?: readonly string[];
  comments?: readonly string[];
};

export const features = {
  files: {
    icon: 'folder',
    color: '#F9A03F',
    ink: '#F9A03F',
    key: 'fileManager',
    home: 'Files_Home',
    tool: 'Files',
    notices: ['file manager', 'file Manager'],
    approvals: ['File Manager'],
    comments: ['File Manager'],
  },
  // The list of files that a project begins with. Staff open it from the project's details or its lead.
  drawings: { icon: 'floor-plan', color: '#F9A03F', ink: '#F9A03F', home: 'Drawings_Home', notices: ['drawings'] },
  accounts: {
    icon: 'cash-multiple',
    color: colors.primaryLight,
    key: 'accounts',
    home: 'Accounts_Home',
    tool: 'Accounts',
    notices: ['Accounts'],
    approvals: ['Accounts'],
  },
  quotation: {
    icon: 'file-document-edit',
    color: '#2A8F5F',
    ink: '#7A9D54',
    key: 'quotation',
    home: 'Quotation_Home',
    tool: 'Quotation',
    notices: ['Quotation'],
    approvals: ['Quotation'],
  },
  mom: {
    icon: 'note-text',
    color: '#32908F',
    ink: '#3D348B',
    key: 'mom',
    home: 'Mom_Home',
    tool: 'MOM',
    notices: ['MOM'],
    approvals: ['MOM'],
    comments: ['MOM'],
  },
  orders: {
    icon: 'cart',
    color: '#9E1946',
    ink: '#BD1E54',
    key: 'purchaseOrder',
    home: 'Project_List',
    ofProject: 'Single_Project',
    tool: { title: 'PO', opens: ['Project_List', { cameFrom: 'po' }] },
    notices: ['PO', 'po', 'vendor'],
    approvals: ['PO', 'po', 'vendor', 'Vendor & PO'],
  },
  timelines: {
    icon: 'chart-gantt',
    color: '#3D5A80',
    key: 'timelines',
    home: 'Timelines_Home',
    tool: 'Timelines',
  },
  reports: {
    icon: 'chart-box',
    color: '#9A5B1E',
    key: 'reports',
    home: 'Create_Report',
    tool: { title: 'Reports', opens: ['Create_Report', { cameFrom: 'reports' }] },
  },
  leads: {
    icon: 'account-star',
    color: '#8E3B8A',
    key: 'crm',
    home: 'Leads_Home',
    tool: { title: 'Leads', opens: ['Leads_Home', { cameFrom: 'leads' }] },
    // A lead can be assigned to somebody who may not open the list of leads: show them the staff home.
    leadsOthersTo: { tab: undefined },
    notices: ['Leads', 'LMS'],
  },
  projects: {
    icon: 'office-building',
    color: '#0B666A',
    ink: '#0B666A',
    home: 'Project_Home',
    notices: ['projects', 'Project Management'],
    approvals: ['projects'],
  },
  tasks: {
    icon: 'clipboard-check',
    color: '#0077B6',
    ink: '#0077B6',
    key: 'taskManager',
    leadsTo: { tasks: 'Assigned By Me' },
    notices: ['task', 'Task Manager'],
    approvals: ['task', 'tasks'],
    comments: ['Task'],
  },
  rfi: { icon: 'comment-question', color: '#41699C', leadsTo: { tasks: 'My Task' }, notices: ['RFI'] },
  issues: { icon: 'alert', color: '#BD3A34', leadsTo: { tasks: 'My Task' }, notices: ['snag'] },
  material: { icon: 'package-variant-closed', color: '#7D5A3C' },
  materialIssue: { icon: 'package-up', color: '#BD5B20' },
  materialReceived: { icon: 'package-down', color: '#2F7D6B' },
  notes: { icon: 'pencil', color: '#796A00' },
  team: {
    icon: 'account-group',
    color: '#5B4B8A',
    key: 'accessPanel',
    home: 'Manage_Team',
    // Users who may not manage the team are notified when their own role changes: show them what it allows.
    leadsOthersTo: { screen: 'MyPermissions' },
    notices: ['Team Management'],
  },
  company: {
    icon: 'office-building-cog',
    color: '#3F6F73',
    key: 'companyDetails',
    home: 'CompanySettingMainScreen',
    leadsOthersTo: { tab: undefined },
    notices: ['Company Setting'],
  },
  staff: { icon: 'account-hard-hat', color: colors.outline, home: 'Attendance_Records', notices: ['Attendence'] },
} as const satisfies Record<string, Feature>;

export type FeatureKind = keyof typeof features;

const rows = Object.entries(features) as [FeatureKind, Feature][];

const named = (where: 'notices' | 'approvals' | 'comments', name: string) => rows.find(([, row]) => row[where]?.includes(name));

/** Returns the icon for a pending approval. Unknown features get the icon of the staff. */
export const approvalIcon = (name: string): FeatureKind => named('approvals', name)?.[0] ?? 'staff';

export const commentInk = (name: string) => named('comments', name)?.[1].ink ?? features.orders.ink;

export function lookOf(noticeName: string): { icon: FeatureKind; ink: string } {
  const [icon, { ink = colors.ghost }] = named('notices', noticeName) ?? named('approvals', noticeName) ?? (['staff', {}] as const);
  return { icon, ink };
}

const staffHome: Target = { tab: undefined };

/**
 * Returns what a notification opens. `inProject` says that the user tapped it in its project's home, which then isn't
 * opened again. `maySee` returns whether the user may use a feature.
 */
export function targetOf(
  { featureName, projectId }: Pick<NotificationRecord, 'featureName' | 'projectId'>,
  inProject = false,
  maySee: (key: string) => boolean = () => false,
): Target {
  if (featureName.toLowerCase() === 'chat') return { tab: 'Chat' };
  const [kind, { leadsTo, home, ofProject, key, leadsOthersTo }] = named('notices', featureName) ?? [undefined, {} as Feature];
  if (kind === 'projects' && (inProject || !projectId)) return staffHome;
  if (leadsOthersTo && !maySee(key ?? '')) return leadsOthersTo;
  const screen = (projectId && ofProject) || home;
  return leadsTo ?? (screen ? { screen } : staffHome);
}

type ProjectTool = Extract<(typeof features)[FeatureKind], { tool: string }>;
export type ProjectToolKey = ProjectTool['key'];

/** Returns the screen that a tool opens once the user has picked a project. */
export const projectHomeOf = (tool: ProjectToolKey) =>
  Object.values(features).find((row): row is ProjectTool => 'key' in row && row.key === tool)!.home;

export type Tool = {
  icon: FeatureKind;
  title: string;
  opens: ['Select_Project', { cameFrom: ProjectToolKey }] | Opens[keyof Opens];
};

/** Returns the tools of a user who may use these features. */
export const toolsFor = (keys: string[]) =>
  rows.flatMap(([icon, { key, tool }]): Tool[] => {
    if (!tool || !key || !keys.includes(key)) return [];
    if (typeof tool !== 'string') return [{ icon, ...tool }];
    return [{ icon, title: tool, opens: ['Select_Project', { cameFrom: key as ProjectToolKey }] }];
  });
