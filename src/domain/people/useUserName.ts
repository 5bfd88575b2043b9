import { useEffect, useState } from 'react';
import { getNameByUserId } from '@/services/userLookup';

/** A user's full name; empty until it is known, and when nobody knows it. */
export function useUserName(userId = ''): string {
  const [found, setFound] = useState({ userId: '', name: '' });
  useEffect(() => {
    if (!userId) return;
    let asked = true;
    void getNameByUserId(userId).then((name = '') => asked && setFound({ userId, name }));
    return () => void (asked = false);
  }, [userId]);
  return found.userId === userId ? found.name : '';
}
