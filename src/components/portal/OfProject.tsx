import type { ReactElement } from 'react';
import { NotLoaded } from '@/components/lists/ListStates';
import type { Loaded } from '@/services/loading';

/** The client's current project: its id, or an empty text when they have none. */
export type CurrentProject = Pick<Loaded<string>, 'data' | 'failed' | 'reload'>;

/** What shows something of the project waits until it is known; when it can't be loaded, it says so. */
export const OfProject = ({ project, children }: { project: CurrentProject; children: (projectId: string) => ReactElement }) =>
  project.data === undefined ? <NotLoaded of={project} /> : children(project.data);
