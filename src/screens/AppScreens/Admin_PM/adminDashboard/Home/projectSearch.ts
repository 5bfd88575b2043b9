import type { ProjectRecord } from '@/screens/AppScreens/Admin_PM/Projects/types';

/** Nothing typed finds nothing. */
export function findProjects(projects: ProjectRecord[], text: string): ProjectRecord[] {
  const wanted = text.toLowerCase();
  return wanted === '' ? [] : projects.filter(({ name }) => name.toLowerCase().includes(wanted));
}

/** The search names the states in its own words. */
export function stateOf(status?: number): { label: string; color: string } {
  if (status === 1) return { label: 'In-Progress', color: '#6076FF' };
  if (status === 2) return { label: 'Not Started', color: '#717789' };
  return { label: 'Completed', color: '#31B099' };
}
