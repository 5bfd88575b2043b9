import { useEffect, useState } from 'react';
import { type UserRecord, findUser } from '@/services/userLookup';

/** A user, staff or client; nothing until the answer is there, and when nobody knows them. */
export function useUser(userId = ''): UserRecord | undefined {
  const [found, setFound] = useState<{ userId: string; user?: UserRecord }>();
  useEffect(() => {
    if (!userId) return;
    let asked = true;
    void findUser(userId).then((user) => asked && setFound({ userId, user }));
    return () => void (asked = false);
  }, [userId]);
  return found?.userId === userId ? found.user : undefined;
}
