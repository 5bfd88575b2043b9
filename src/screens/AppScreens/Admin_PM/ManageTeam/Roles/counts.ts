import type { TeamMemberRecord } from '@/domain/people/types';

/** Returns how many members have each role or designation. Names must match exactly. */
export const countBy = (members: TeamMemberRecord[] = [], field: 'roleName' | 'designation') =>
  new Map([...Map.groupBy(members, (member) => member[field])].map(([name, having]) => [name, having.length]));
