import { useEffect, useState } from 'react';
import { useSignedInUserId } from '@/services/signedInUser';
import { getNameByUserId } from '@/services/userLookup';
import { getQuotationStatusMessage } from './status';
import type { QuoData } from './types';

const nameOf = async (userId?: string) => (userId && (await getNameByUserId(userId))) || '-';

/** Who holds a quotation, in words; the earlier words stay until the names in the next ones are known. */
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
