import { useEffect, useState } from 'react';
import { getNames } from '@/domain/orders/requests';
import type { NameMap, PurchaseOrderRecord } from '@/domain/orders/types';

/** All names loaded so far, by user id. The next screen doesn't request them again. */
let knownNames: NameMap = {};

/** Returns the ids of all people named in these orders. */
const peopleIn = (orders: PurchaseOrderRecord[]): string[] =>
  [
    ...orders.map(({ assignedTo }) => assignedTo),
    ...orders.map(({ approvedBy }) => approvedBy),
    ...orders.flatMap(({ approvers }) => (approvers ?? []).map(({ userId }) => userId)),
    ...orders.map(({ companyId }) => companyId),
  ].flatMap((id) => id || []);

/** Returns the names of all people named in these orders. Loads those that are missing in one request. */
export function useNames(orders: PurchaseOrderRecord[] | undefined): NameMap {
  const [names, setNames] = useState(knownNames);
  useEffect(() => {
    setNames(knownNames);
    const unknown = [...new Set(peopleIn(orders ?? []))].filter((id) => !(id in knownNames));
    let shown = true;
    if (unknown.length > 0) {
      void getNames(unknown).then((found) => {
        knownNames = { ...knownNames, ...found };
        if (shown) setNames(knownNames);
      });
    }
    return () => void (shown = false);
  }, [orders]);
  return names;
}
