import { useEffect, useState } from 'react';
import { useSignedInUserId } from '@/services/signedInUser';
import { getNameByUserId } from '@/services/userLookup';
import { getQuotationStatusMessage } from './status';
import type { QuoData } from './types';

const nameOf = async (userId?: string) => (userId && (await getNameByUserId(userId))) || '-';

/** Returns a quotation's status line. The previous line stays until the names for the next one are loaded. */
export function useStatusMessage(record: QuoData | undefined): string | undefined {
  const me = useSignedInUserId();
  const [message, setMessage] = useState<string>();
  useEffect(() => {
    if (!record) return;
    let asked = true;
    void getQuotationStatusMessage(record, me, nameOf).then((words) => asked && setMessage(words));
    return () => void (asked = false);
  }, [record, me]);
  return message;
}
