import type { Database } from '../database.ts';
import { hasRight, type Right } from './rights.ts';
import { isActive, type User } from './users.ts';

type Firm = { database: Database; firm: string };

/**
 * Returns who can act on something that waits for these users. Leaves out people who have left, and with `right` those staff
 * whose role doesn't have it any more. If nobody remains, the owner can act.
 */
export function whoCanAct({ database, firm }: Firm, asked: string[], right?: Right): string[] {
  const able = asked.filter((id) => {
    const user = database.get<User>('users', id);
    return user !== undefined && isActive(user) && (!right || user.isClient || hasRight(user, right));
  });
  if (able.length > 0) return able;
  const owners = database.where<User>('users', 'isSuperAdmin', true).filter((user) => user.firm === firm && isActive(user));
  return owners.map(({ _id }) => _id);
}

/** Returns who can act for this user: the user themselves, or the owner if the user has left or lost the right. */
export const actorFor = (firm: Firm, userId: string, right?: Right): string => whoCanAct(firm, [userId], right)[0] ?? userId;

/**
 * Returns a record's approvers without those who can't approve any more. If nobody remains who still has to approve, the
 * owner has to: otherwise a record would become approved because people have left.
 */
export function ableApprovers<Approver extends { userId: string; isApproved?: boolean }>(
  firm: Firm,
  approvers: Approver[],
  right: Right,
): Approver[] {
  const last = approvers.findLast(({ isApproved }) => !isApproved);
  if (!last) return approvers;
  const open = approvers.flatMap(({ isApproved, userId }) => (isApproved ? [] : userId));
  const able = whoCanAct(firm, open, right);
  const isLeft = ({ isApproved, userId }: Approver) => isApproved || able.includes(userId);
  if (open.some((id) => able.includes(id))) return approvers.filter(isLeft);
  // The app reads only the first entry of each user. If the owner has approved before, remove that entry, so that the app
  // finds the new one.
  const approved = approvers.filter(({ isApproved, userId }) => isApproved && !able.includes(userId));
  return [...approved, { ...last, userId: able[0] ?? last.userId }];
}
