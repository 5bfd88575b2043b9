import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type Big from 'big.js';
import { sum } from '@/domain/money/decimal';
import { type OrderKind, getNames, getOrderAccess, getOrders, getPayments } from '@/domain/orders/requests';
import type { NameMap, PoAccess, PoPayment, PurchaseOrderRecord } from '@/domain/orders/types';
import { useLoaded } from '@/services/loading';
import { type RequestResult, logFailure, readAnswer } from '@/services/requests';

type Listed = { orders: PurchaseOrderRecord[]; access: PoAccess };

/** Orders come with what the user may see of them: a price that is shown can't be taken back. */
async function loadOrders(projectId: string, kind: OrderKind): Promise<RequestResult<Listed>> {
  const [orders, rights] = await Promise.all([getOrders(projectId, kind), getOrderAccess()]);
  const access = readAnswer(rights, ({ data }: { data: PoAccess }) => data);
  if (access.error) return access;
  return readAnswer(orders, (found: PurchaseOrderRecord[]) => ({ orders: found.toReversed(), access: access.data }));
}

/** Everybody whom these orders name. */
export const peopleIn = (orders: PurchaseOrderRecord[]): string[] =>
  [
    ...orders.map(({ assignedTo }) => assignedTo),
    ...orders.map(({ approvedBy }) => approvedBy),
    ...orders.flatMap(({ approvers }) => (approvers ?? []).map(({ userId }) => userId)),
    ...orders.map(({ companyId }) => companyId),
  ].flatMap((id) => id || []);

/** By order, what was paid. */
export const debitTotal = (payments: PoPayment[]): Record<string, Big> =>
  Object.fromEntries(payments.map(({ poId, debits = [] }) => [poId, sum(debits.map(({ debit }) => debit))]));

/** A project's orders, the latest first, with the names and payments that their cards show. */
export function useOrders(projectId: string, kind: OrderKind) {
  const list = useLoaded(`${projectId} ${kind}`, () => loadOrders(projectId, kind), (found: Listed) => found, { atOnce: false });
  const [names, setNames] = useState<NameMap>({});
  const [paid, setPaid] = useState<Record<string, Big>>({});
  // Somebody may have decided on one of them meanwhile, on its own screen too.
  useFocusEffect(() => void list.reload());

  const orders = list.data?.orders;
  useEffect(() => {
    if (!orders?.length) return;
    let shown = true;
    void getNames(peopleIn(orders)).then((found) => shown && setNames((known) => ({ ...known, ...found })));
    void getPayments(orders.map(({ _id }) => _id)).then((answer) => {
      const { data, error } = readAnswer(answer, debitTotal);
      if (error) logFailure('Error while loading the payments : ', error);
      else if (shown) setPaid(data);
    });
    return () => void (shown = false);
  }, [orders]);

  return { list: { ...list, data: orders }, access: list.data?.access, names, paid };
}
