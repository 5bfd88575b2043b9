import { useState } from 'react';
import { noFilters } from '@/domain/tasks/filters';
import type { TaskListFlag } from '@/domain/tasks/types';
import { type Loaded, useLoaded } from '@/services/loading';
import type { RequestResult } from '@/services/requests';

export type TaskChip = { name: string; flag: TaskListFlag };

/** Whose tasks a list shows, and how they are narrowed. It starts with the user's own. */
export function useTaskChips(chips: readonly TaskChip[]) {
  const isOwn = ({ flag }: TaskChip) => flag === 0;
  const [selected, setSelected] = useState(() => chips.findIndex(isOwn));
  const [filters, setFilters] = useState(noFilters);
  const select = (at: number) => {
    setSelected(at);
    // Somebody else's tasks are never among the own.
    if (isOwn(chips[at])) setFilters((before) => ({ ...before, teamMember: noFilters.teamMember }));
  };
  /** For whoever is sent to a task: a filter set earlier would hide it. */
  const arriveAt = (at: number) => {
    setSelected(at);
    setFilters(noFilters);
  };
  return { selected, select, arriveAt, chip: chips[selected], ownTasks: isOwn(chips[selected]), filters, setFilters };
}

/** A list for each flag: one that was there before shows at once when its chip is pressed again. */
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
