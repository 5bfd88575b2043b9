import { logFailure } from '@/services/requests';
import { getProjectsToSearch, PAGE_SIZE } from './requests';
import type { ProjectRecord } from './types';

/** How much of the project list is loaded: a part with more to come, all, or what arrived before a request failed. */
export type LoadedPart = 'some' | 'all' | 'failed';

/**
 * Loads all of the user's projects, page by page. Calls `found` with the latest ones first, then with the whole list. Stops
 * as soon as `wanted` returns false.
 */
export async function loadProjectsToSearch(
  userId: string,
  wanted: () => boolean,
  found: (projects: ProjectRecord[], extent: LoadedPart) => void,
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
