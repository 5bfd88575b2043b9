import type { FeatureKind } from '@/components/FeatureIcon';
import type { StaffRoutes } from '@/navigation/routes';
import type { NotificationRecord } from '@/services/notifications';
import { colors, featureColors } from '@/theme';

type Look = { icon: FeatureKind; color: string };

const GREY = colors.ghost;
const orders: Look = { icon: 'orders', color: featureColors.orders };

const looks = new Map<string, Look>([
  ['file manager', { icon: 'files', color: featureColors.files }],
  ['Accounts', { icon: 'accounts', color: GREY }],
  ['MOM', { icon: 'mom', color: featureColors.mom }],
  ['projects', { icon: 'projects', color: featureColors.projects }],
  ['task', { icon: 'tasks', color: featureColors.tasks }],
  ['tasks', { icon: 'tasks', color: GREY }],
  ['Quotation', { icon: 'quotation', color: featureColors.quotation }],
  ['PO', orders],
  ['po', orders],
  ['vendor', orders],
]);

export const lookOf = (featureName: string): Look => looks.get(featureName) ?? { icon: 'staff', color: GREY };

/** Where a notification leads: to the user's tasks, to another tab of the staff home, or to a screen. */
export type Target =
  | { tasks: 'Assigned By Me' | 'My Task' }
  | { tab: 'Chat' | undefined }
  | { screen: keyof StaffRoutes };

const staffHome: Target = { tab: undefined };

// The app's own notices and those of the web pages spell some features differently.
const targets = new Map<string, Target>([
  ['task', { tasks: 'Assigned By Me' }],
  ['Task Manager', { tasks: 'Assigned By Me' }],
  ['RFI', { tasks: 'My Task' }],
  ['snag', { tasks: 'My Task' }],
  ['Accounts', { screen: 'Accounts_Home' }],
  ['file manager', { screen: 'Files_Home' }],
  ['file Manager', { screen: 'Files_Home' }],
  ['projects', { screen: 'Project_Home' }],
  ['Project Management', { screen: 'Project_Home' }],
  ['MOM', { screen: 'Mom_Home' }],
  ['po', { screen: 'Project_List' }],
  ['vendor', { screen: 'Project_List' }],
  ['PO', { screen: 'Project_List' }],
  ['Quotation', { screen: 'Quotation_Home' }],
  ['Attendence', { screen: 'Attendance_Records' }],
  ['Attendance', { screen: 'Attendance_Records' }],
  ['Leads', { screen: 'Leads_Home' }],
  ['LMS', { screen: 'Leads_Home' }],
]);

/** `inProject`: it is listed in its project's home, which then isn't opened again. */
export function targetOf({ featureName, projectId }: Pick<NotificationRecord, 'featureName' | 'projectId'>, inProject = false) {
  if (featureName.toLowerCase() === 'chat') return { tab: 'Chat' } satisfies Target;
  const target = targets.get(featureName) ?? staffHome;
  const opensProject = 'screen' in target && target.screen === 'Project_Home';
  return opensProject && (inProject || !projectId) ? staffHome : target;
}
