import type { ProjectRecord } from '@/domain/projects/types';
import { holds } from '@/services/textFilter';

/** Nothing typed finds nothing. */
export const findProjects = (projects: ProjectRecord[], text: string) =>
  text === '' ? [] : projects.filter(({ name }) => holds(name, text));

/** The search names the states in its own words. */
export function stateOf(status?: number): { label: string; color: string } {
  if (status === 1) return { label: 'In-Progress', color: '#6076FF' };
  if (status === 2) return { label: 'Not Started', color: '#717789' };
  return { label: 'Completed', color: '#31B099' };
}
