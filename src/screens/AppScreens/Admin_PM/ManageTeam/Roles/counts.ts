import type { TeamMemberRecord } from '@/domain/people/types';

/** How many members have each role, or designation. Names count as they are written. */
export const countBy = (members: TeamMemberRecord[] = [], field: 'roleName' | 'designation') =>
  new Map([...Map.groupBy(members, (member) => member[field])].map(([name, having]) => [name, having.length]));
