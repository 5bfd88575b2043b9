import type { ProjectStatus } from './types';

type Status = { code: ProjectStatus; name: 'Active' | 'Inactive' | 'Completed'; marked: string };

export const statuses: readonly Status[] = [
  { code: 1, name: 'Active', marked: 'Project Moved to Active Successfully' },
  { code: 2, name: 'Inactive', marked: 'Project Moved to Inactive Successfully' },
  { code: 3, name: 'Completed', marked: 'Project Marked as Completed Successfully' },
];
