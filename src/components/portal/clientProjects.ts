import { useSyncExternalStore } from 'react';
import type { ClientProject } from '@/domain/portal/types';
import { listOf } from '@/services/loading';
import { createObservable } from '@/services/observable';

/** The signed-in client's projects while the client portal is open, the current one first. Empty for staff. */
export const clientProjects = createObservable<readonly ClientProject[]>([]);

export const useClientProjects = () => useSyncExternalStore(clientProjects.subscribe, clientProjects.get, clientProjects.get);

/**
 * Reads the services' list, for `useLoaded`. Its first project becomes the current one, until the client closes the portal
 * or the firm removes them from the project: the project mustn't change while the client reads.
 */
export function currentFirst(projects: ClientProject[]): ClientProject[] | undefined {
  const isCurrent = ({ _id }: ClientProject) => _id === clientProjects.get()[0]?._id;
  const listed = listOf(projects);
  return listed && [...listed.filter(isCurrent), ...listed.filter((project) => !isCurrent(project))];
}
