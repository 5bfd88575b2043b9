import type { ReactElement } from 'react';
import { NotLoaded } from '@/components/lists/ListStates';
import type { Loaded } from '@/services/loading';

/** The id of the client's current project, or an empty string if they have none. */
export type CurrentProject = Pick<Loaded<string>, 'data' | 'failed' | 'reload'>;

/** Renders its children once the client's current project is known, until then a spinner or an error. */
export const OfProject = ({ project, children }: { project: CurrentProject; children: (projectId: string) => ReactElement }) =>
  project.data === undefined ? <NotLoaded of={project} /> : children(project.data);
