import type { IconName } from '@/components/Icon';
import type { ClientUpdate } from '@/domain/portal/types';
import type { RootRoutes } from '@/navigation/routes';

type Opens = { screen: 'Drawings' | 'Mom' | 'Quotation' | 'Timelines' } | { tab: 'Chat' | 'Tasks' };
type Kind = { color: string; icon?: IconName; /** Shown instead of an icon. */ text?: string; opens?: Opens };

const tasks: Kind = { color: '#0077B6', icon: 'clipboard-list', opens: { tab: 'Tasks' } };

/** The look and target of an update by its feature name, spelled exactly as the services send it. */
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

/** For feature names that are missing above. */
const defaultKind: Kind = { color: '#457B9D', icon: 'shield-account' };

export const updateLook = (featureName: string) => kinds[featureName] ?? defaultKind;

/** Returns the screen that an update opens, or `undefined` if it opens none. */
export function targetOf({ featureName, projectId }: Pick<ClientUpdate, 'featureName' | 'projectId'>): RootRoutes['Client_Stack'] {
  const opens = kinds[featureName]?.opens;
  if (!opens) return undefined;
  const params = { projectId };
  if ('tab' in opens) return { screen: 'Client_Home', params: { screen: opens.tab, params } };
  return { screen: opens.screen, params };
}
