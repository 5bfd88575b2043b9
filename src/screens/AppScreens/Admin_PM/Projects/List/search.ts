import { logFailure } from '@/services/requests';
import { PAGE_SIZE, getProjectsToSearch } from '../requests';
import type { ProjectRecord } from '../types';

/**
 * Gives all of the user's projects, for as long as they are wanted: the latest ones as soon as they are there,
 * then the whole list.
 */
export async function loadProjectsToSearch(
  userId: string,
  wanted: () => boolean,
  found: (projects: ProjectRecord[], complete: boolean) => void,
) {
  const projects: ProjectRecord[] = [];
  for (let page = 1, last = false; !last; page++) {
    const { data, error } = await getProjectsToSearch(userId, page);
    if (!wanted()) return;
    if (!Array.isArray(data)) {
      return logFailure('Error while loading the projects to search : ', error ?? new Error('The answer is no list'));
    }
    projects.push(...data);
    last = data.length < PAGE_SIZE;
    if (page === 1 || last) found([...projects], last);
  }
}
