import { useState } from 'react';
import { noFilters } from '@/domain/tasks/filters';
import type { TaskListFlag } from '@/domain/tasks/types';
import { type Loaded, useLoaded } from '@/services/loading';
import type { RequestResult } from '@/services/requests';

export type TaskChip = { name: string; flag: TaskListFlag };

/** Holds the chip that selects whose tasks a list shows, and the list's filters. Starts with the user's own tasks. */
export function useTaskChips(chips: readonly TaskChip[]) {
  const isOwn = ({ flag }: TaskChip) => flag === 0;
  const [selected, setSelected] = useState(() => chips.findIndex(isOwn));
  const [filters, setFilters] = useState(noFilters);
  const select = (at: number) => {
    setSelected(at);
    // Clear the filter by team member, because the user's own tasks include nobody else's.
    if (isOwn(chips[at])) setFilters((before) => ({ ...before, teamMember: noFilters.teamMember }));
  };
  /** Selects a chip and clears the filters, for example after a press on a notification: a filter could hide its task. */
  const arriveAt = (at: number) => {
    setSelected(at);
    setFilters(noFilters);
  };
  return { selected, select, arriveAt, chip: chips[selected], ownTasks: isOwn(chips[selected]), filters, setFilters };
}

/** Keeps a separate list for each flag. A list that was loaded before shows at once when the user selects its chip again. */
export function useListOf<Body, Row>(
  flag: TaskListFlag,
  request: (flag: TaskListFlag) => Promise<RequestResult<Body>>,
  read: (body: Body) => Row[] | undefined,
): Loaded<Row[]> {
  const own = useLoaded('own', () => request(0), read, { atOnce: false });
  const assigned = useLoaded('assigned', () => request(1), read, { atOnce: false });
  const team = useLoaded('team', () => request(2), read, { atOnce: false });
  return [own, assigned, team][flag];
}
