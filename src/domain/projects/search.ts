import { logFailure } from '@/services/requests';
import { PAGE_SIZE, getProjectsToSearch } from './requests';
import type { ProjectRecord } from './types';

/** How much of the list is there: more comes, everything, or what could be loaded. */
export type Extent = 'some' | 'all' | 'failed';

/**
 * Gives all of the user's projects, for as long as they are wanted: the latest ones as soon as they are there,
 * then the whole list.
 */
export async function loadProjectsToSearch(
  userId: string,
  wanted: () => boolean,
  found: (projects: ProjectRecord[], extent: Extent) => void,
) {
  const projects: ProjectRecord[] = [];
  for (let page = 1, last = false; !last; page++) {
    const { data, error } = await getProjectsToSearch(userId, page);
    if (!wanted()) return;
    if (!Array.isArray(data)) {
      logFailure('Error while loading the projects to search : ', error ?? new Error('The answer is no list'));
      return found(projects, 'failed');
    }
    projects.push(...data);
    last = data.length < PAGE_SIZE;
    if (page === 1 || last) found([...projects], last ? 'all' : 'some');
  }
}
