import { listOf } from '@/services/loading';
import { isConflict, isTemporary, type RequestResult } from '@/services/requests';
import { isSameDelivery } from './inventory';
import { getLedger, saveReceivedItems } from './requests';
import type { InventoryEntry, ReceivedItemEntry } from './types';

/** Counts the receipts that the ledgers of these items already have of the same delivery. */
async function countReceipts(entries: ReceivedItemEntry[]) {
  const counts = await Promise.all(
    entries.map(async (entry): Promise<RequestResult<number>> => {
      // A firm's own services name a vendor without the id: then only the challan number counts.
      const isSame = ({ vendorId, challanNumber = '' }: InventoryEntry) =>
        isSameDelivery(entry, { vendorId: vendorId?._id ?? entry.vendorId, challanNumber });
      const { data: ledger, error } = await getLedger(entry.itemUid, 'received');
      if (error && isTemporary(error)) return { error };
      // A firm's own services may have no ledger yet for an item that comes for the first time.
      return { data: listOf<InventoryEntry>(ledger)?.filter(isSame).length ?? 0, status: 200, headers: {} };
    }),
  );
  return counts.reduce((all, one) => (all.error ? all : one.error ? one : { ...one, data: all.data + one.data }));
}

type Steps = {
  /** Set if the app has sent this delivery before and got no answer: how many earlier receipts the user knew of then. */
  lastKnown?: number;
  /** Called with the number of earlier receipts whenever the delivery is sent. */
  onSend: (known: number) => void;
  /** Asks the user whether to store the goods although the ledgers already have some of this delivery. */
  confirm: () => Promise<boolean>;
};

/**
 * Stores what a vendor has delivered. Asks first if the ledgers already have goods of the same delivery, also if a colleague
 * enters them at the same moment. Returns undefined if the user then declines.
 */
export async function storeDelivery(entries: ReceivedItemEntry[], saveId: string, { lastKnown, onSend, confirm }: Steps) {
  const send = (known: number) => {
    onSend(known);
    return saveReceivedItems(entries, saveId, known);
  };
  // Don't ask before a retry: if only the answer was lost, the ledgers have this very delivery.
  let answer = lastKnown === undefined ? undefined : await send(lastKnown);
  let known = lastKnown ?? 0;
  while (!answer || (answer.error && isConflict(answer.error))) {
    const found = await countReceipts(entries);
    if (found.error) return found;
    if (answer && found.data <= known) return answer;
    if (found.data > known && !(await confirm())) return undefined;
    known = found.data;
    answer = await send(known);
  }
  return answer;
}
