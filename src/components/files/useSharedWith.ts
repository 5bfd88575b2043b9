import { useLookup } from '@/services/loading';
import { findUser } from '@/services/userLookup';

type Shared = { shareWith?: string[]; executionRequestTo?: string; approvalRequestTo?: string };

async function namesOf(ids: string): Promise<string> {
  const users = await Promise.all(ids.split(' ').map((id) => findUser(id)));
  return users.map((user) => (user?.fullName ? `${user.fullName}, ` : '')).join('');
}

/**
 * Returns the names of everybody who can see a file or folder, each followed by a comma. Returns "-" until they are loaded,
 * and when there are none.
 */
export const useSharedWith = ({ shareWith = [], executionRequestTo, approvalRequestTo }: Shared) =>
  useLookup([...new Set([...shareWith, executionRequestTo, approvalRequestTo])].filter(Boolean).join(' ') || undefined, namesOf) || '-';
