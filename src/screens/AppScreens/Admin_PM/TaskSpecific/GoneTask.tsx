import { EmptyState } from '@/components/lists/ListStates';
import { Screen } from '@/components/Screen';

/** In place of a task that somebody deleted after it was listed. */
export const GoneTask = () => (
  <Screen title="Task">
    <EmptyState title="This task is no longer there" text="Somebody has deleted it." />
  </Screen>
);
