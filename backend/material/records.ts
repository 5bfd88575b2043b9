import type { Amount } from '../../src/domain/money/decimal.ts';
import type { RequestedItem } from '../../src/domain/tasks/types.ts';

type Part = RequestedItem['part'][number] & { itemUid?: string; isBOM?: boolean };

/** An item as the task of a material request stores it. Items of a work order have ids. */
export type RequestItem = Omit<RequestedItem, 'part'> & { itemId?: string; itemUid?: string; part: Part[] };

/** A record of "materialOrders": a material that somebody requested. Only materials from quotations have an `itemUid`. */
export type MaterialOrder = {
  itemUid?: string;
  orderedBy: string;
  materialName: string;
  unit: string;
  total: Amount;
  /**
   * True if the material request has added this record itself. The app then sends the same entry again: the services don't
   * add it a second time, but clear this flag.
   */
  awaitsEntry?: boolean;
};

type Entry = { projectId: string; itemUid: string };

/** A record of "receipts": goods that came in for some purchase orders. */
export type Receipt = Entry & {
  itemsName: string;
  receivedQuantity: number;
  poIds: string[];
  vendorId: string;
  /** The name of the company location that received the goods, or “Project site”. */
  location: string;
  challanNumber: string;
  /** The link to the scanned delivery challan. */
  challanFile: string;
};

/** A record of "issues": goods that a member of the team took from the store. */
export type Issue = Entry & {
  itemsName: string;
  issuedQuantity: number;
  assignedTo: string;
  /** The receipts that these goods came in with. */
  receiptIds?: string[];
};
