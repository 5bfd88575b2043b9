import { useEffect, useState } from 'react';
import { getNames } from '@/domain/orders/requests';
import type { NameMap, PurchaseOrderRecord } from '@/domain/orders/types';

const none: NameMap = {};

/** Everybody whom these orders name. */
const peopleIn = (orders: PurchaseOrderRecord[]): string[] =>
  [
    ...orders.map(({ assignedTo }) => assignedTo),
    ...orders.map(({ approvedBy }) => approvedBy),
    ...orders.flatMap(({ approvers }) => (approvers ?? []).map(({ userId }) => userId)),
    ...orders.map(({ companyId }) => companyId),
  ].flatMap((id) => id || []);

/** The names of these people; those that aren't known yet are asked for together. */
export function useNames(orders: PurchaseOrderRecord[] | undefined, known = none): NameMap {
  const [names, setNames] = useState(known);
  useEffect(() => {
    const unknown = [...new Set(peopleIn(orders ?? []))].filter((id) => !(id in names));
    let shown = true;
    if (unknown.length > 0) void getNames(unknown).then((found) => shown && setNames((before) => ({ ...before, ...found })));
    return () => void (shown = false);
  }, [orders]);
  return names;
}
