import { useLookup } from '@/services/loading';
import { findUser } from '@/services/userLookup';

type Shared = { shareWith?: string[]; executionRequestTo?: string; approvalRequestTo?: string };

async function namesOf(ids: string): Promise<string> {
  const users = await Promise.all(ids.split(' ').map((id) => findUser(id)));
  return users.map((user) => (user?.fullName ? `${user.fullName}, ` : '')).join('');
}

/** Everybody who gets to see a file or folder, each name followed by a comma; a dash until they are known, and for nobody. */
export const useSharedWith = ({ shareWith = [], executionRequestTo, approvalRequestTo }: Shared) =>
  useLookup([...new Set([...shareWith, executionRequestTo, approvalRequestTo])].filter(Boolean).join(' ') || undefined, namesOf) || '-';
