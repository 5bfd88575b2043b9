import type { Amount } from '../../src/domain/money/decimal.ts';
import type { RequestedItem } from '../../src/domain/tasks/types.ts';

type Part = RequestedItem['part'][number] & { itemUid?: string; isBOM?: boolean };

/** What a request's task asks for; an item of a work order with its ids. */
export type RequestItem = Omit<RequestedItem, 'part'> & { itemId?: string; itemUid?: string; part: Part[] };

/** In "materialOrders": a material that somebody asked for. Those outside of quotations have no `itemUid`. */
export type MaterialOrder = {
  itemUid?: string;
  orderedBy: string;
  materialName: string;
  unit: string;
  total: Amount;
  /** Counted with its request; the entry that the app sends after that is the same one. */
  awaitsEntry?: boolean;
};

type Entry = { projectId: string; itemUid: string };

/** In "receipts": what came in for some purchase orders. */
export type Receipt = Entry & {
  itemsName: string;
  receivedQuantity: number;
  poIds: string[];
  vendorId: string;
  /** The name of a company location. */
  location: string;
  challanNumber: string;
  /** A link. */
  challanFile: string;
};

/** In "issues": what went from the store to a member of the team. */
export type Issue = Entry & {
  itemsName: string;
  issuedQuantity: number;
  assignedTo: string;
  /** The receipts that the goods came with. */
  receiptIds?: string[];
};
