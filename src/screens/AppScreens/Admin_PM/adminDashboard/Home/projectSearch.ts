import type { ProjectRecord } from '@/domain/projects/types';
import { containsText } from '@/services/textFilter';
import { statusColors } from '@/theme';

/** Returns no projects for an empty text. */
export const findProjects = (projects: ProjectRecord[], text: string) =>
  text === '' ? [] : projects.filter(({ name }) => containsText(name, text));

/** Returns the name and colour of a project's status in the search, which has names of its own for them. */
export function stateOf(status?: number): { label: string; color: string } {
  if (status === 1) return { label: 'In-Progress', color: statusColors.inProgress };
  if (status === 2) return { label: 'Not Started', color: statusColors.notStarted };
  return { label: 'Completed', color: statusColors.completed };
}
