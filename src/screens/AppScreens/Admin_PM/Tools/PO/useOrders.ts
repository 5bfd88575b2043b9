import { useEffect, useState } from 'react';
import type Big from 'big.js';
import { sum } from '@/domain/money/decimal';
import { type OrderKind, getOrders, getPayments } from '@/domain/orders/requests';
import type { PoPayment, PurchaseOrderRecord } from '@/domain/orders/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { latestFirst } from '@/services/loading';
import { logFailure, readAnswer } from '@/services/requests';
import { useNames } from './useNames';
import { useWithAccess } from './useWithAccess';

/** Returns the sum paid for each order, by the order's id. */
const debitTotal = (payments: PoPayment[]): Record<string, Big> =>
  Object.fromEntries(payments.map(({ poId, debits = [] }) => [poId, sum(debits.map(({ debit }) => debit))]));

/** Loads a project's purchase orders, latest first, with the names and payments that their cards show. */
export function useOrders(projectId: string, kind: OrderKind) {
  const { loaded: list, access } = useWithAccess(`${projectId} ${kind}`, () => getOrders(projectId, kind), latestFirst<PurchaseOrderRecord>, {
    atOnce: false,
  });
  const [paid, setPaid] = useState<Record<string, Big>>({});
  // The user or a colleague may have decided on an order meanwhile.
  useReloadOnFocus(list);

  const orders = list.data;
  const names = useNames(orders);
  useEffect(() => {
    if (!orders?.length) return;
    let shown = true;
    void getPayments(orders.map(({ _id }) => _id)).then((answer) => {
      const { data, error } = readAnswer(answer, debitTotal);
      if (error) logFailure('Error while loading the payments : ', error);
      else if (shown) setPaid(data);
    });
    return () => void (shown = false);
  }, [orders]);

  return { list, access, names, paid };
}
