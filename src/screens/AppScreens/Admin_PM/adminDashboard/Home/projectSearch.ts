import type { ProjectRecord } from '@/domain/projects/types';
import { containsText } from '@/services/textFilter';
import { statusColors } from '@/theme';

/** Nothing typed finds nothing. */
export const findProjects = (projects: ProjectRecord[], text: string) =>
  text === '' ? [] : projects.filter(({ name }) => containsText(name, text));

/** The search names the states in its own words. */
export function stateOf(status?: number): { label: string; color: string } {
  if (status === 1) return { label: 'In-Progress', color: statusColors.inProgress };
  if (status === 2) return { label: 'Not Started', color: statusColors.notStarted };
  return { label: 'Completed', color: statusColors.completed };
}
