import { useState } from 'react';
import { noFilters } from '@/domain/tasks/filters';
import type { TaskListFlag } from '@/domain/tasks/types';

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
  return { selected, select, chip: chips[selected], ownTasks: isOwn(chips[selected]), filters, setFilters };
}
