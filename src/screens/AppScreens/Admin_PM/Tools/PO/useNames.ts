import { useEffect, useState } from 'react';
import { getNames } from '@/domain/orders/requests';
import type { NameMap, PurchaseOrderRecord } from '@/domain/orders/types';

/** Whom earlier orders named: the next screen needs not ask again. */
let met: NameMap = {};

/** Everybody whom these orders name. */
const peopleIn = (orders: PurchaseOrderRecord[]): string[] =>
  [
    ...orders.map(({ assignedTo }) => assignedTo),
    ...orders.map(({ approvedBy }) => approvedBy),
    ...orders.flatMap(({ approvers }) => (approvers ?? []).map(({ userId }) => userId)),
    ...orders.map(({ companyId }) => companyId),
  ].flatMap((id) => id || []);

/** The names of these people; those that aren't known yet are asked for together. */
export function useNames(orders: PurchaseOrderRecord[] | undefined): NameMap {
  const [names, setNames] = useState(met);
  useEffect(() => {
    setNames(met);
    const unknown = [...new Set(peopleIn(orders ?? []))].filter((id) => !(id in met));
    let shown = true;
    if (unknown.length > 0) {
      void getNames(unknown).then((found) => {
        met = { ...met, ...found };
        if (shown) setNames(met);
      });
    }
    return () => void (shown = false);
  }, [orders]);
  return names;
}
