import type { IconName } from '@/components/Icon';
import type { ClientUpdate } from '@/domain/portal/types';
import type { RootRoutes } from '@/navigation/routes';

type Opens = { screen: 'Drawings' | 'Mom' | 'Quotation' | 'Timelines' } | { tab: 'Chat' | 'Tasks' };
type Kind = { color: string; icon?: IconName; /** Instead of an icon. */ text?: string; opens?: Opens };

const tasks: Kind = { color: '#0077B6', icon: 'clipboard-list', opens: { tab: 'Tasks' } };

/** By the feature's name, exactly as the services write it. */
const kinds: Record<string, Kind | undefined> = {
  'file manager': { color: '#F2B007', icon: 'folder-outline', opens: { screen: 'Drawings' } },
  Accounts: { color: '#197278', icon: 'checkbook' },
  MOM: { color: '#3D348B', text: 'MOM', opens: { screen: 'Mom' } },
  projects: { color: '#0B666A', icon: 'view-dashboard-outline' },
  task: tasks,
  tasks,
  Quotation: { color: '#7A9D54', icon: 'file-document-edit-outline', opens: { screen: 'Quotation' } },
  'Timeline ': { color: '#7A9D54', icon: 'chart-gantt', opens: { screen: 'Timelines' } },
  Chat: { color: '#457B9D', icon: 'shield-account', opens: { tab: 'Chat' } },
};

/** Whoever it comes from. */
const other: Kind = { color: '#457B9D', icon: 'shield-account' };

export const updateLook = (featureName: string) => kinds[featureName] ?? other;

/** What an update opens; the rest are only read. */
export function targetOf({ featureName, projectId }: Pick<ClientUpdate, 'featureName' | 'projectId'>): RootRoutes['Client_Stack'] {
  const opens = kinds[featureName]?.opens;
  if (!opens) return undefined;
  const params = { projectId };
  if ('tab' in opens) return { screen: 'Client_Home', params: { screen: opens.tab, params } };
  return { screen: opens.screen, params };
}
