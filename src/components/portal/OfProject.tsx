import { type ReactElement, useEffect, useEffectEvent } from 'react';
import { NotLoaded } from '@/components/lists/ListStates';
import { useFocused } from '@/navigation/useFocused';
import type { Loaded } from '@/services/loading';

/** The id of the client's current project, or an empty string if they have none. */
export type CurrentProject = Pick<Loaded<string>, 'data' | 'failed' | 'reload'>;

type Props = { project: CurrentProject; children: (projectId: string) => ReactElement };

/** Renders its children once the client's current project is known, until then a spinner or an error. */
export function OfProject({ project, children }: Props) {
  const isFocused = useFocused();
  const retry = useEffectEvent(() => void (project.failed && project.reload()));
  // All tabs need the project, so each loads it again after a failure: the user needn't press "Try again" in every tab.
  useEffect(() => {
    if (isFocused) retry();
  }, [isFocused]);
  return project.data === undefined ? <NotLoaded of={project} /> : children(project.data);
}
