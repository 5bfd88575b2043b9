import { logFailure } from '@/services/requests';
import { PAGE_SIZE, getProjectsToSearch } from '../requests';
import type { ProjectRecord } from '../types';

/** All of the user's projects, page by page for as long as they are wanted; nothing when a page can't be had. */
export async function loadProjectsToSearch(userId: string, wanted: () => boolean): Promise<ProjectRecord[] | undefined> {
  const projects: ProjectRecord[] = [];
  for (let page = 1; wanted(); page++) {
    const { data, error } = await getProjectsToSearch(userId, page);
    if (!Array.isArray(data)) {
      logFailure('Error while loading the projects to search : ', error ?? new Error('The answer is no list'));
      return undefined;
    }
    projects.push(...data);
    if (data.length < PAGE_SIZE) return wanted() ? projects : undefined;
  }
  return undefined;
}
