import type { Amount } from '../../src/domain/money/decimal.ts';
import type { QuoData, WorkOrder } from '../../src/domain/quotations/types.ts';
import type { Stored } from '../database.ts';

/**
 * A record of "quotations": one version of a quotation. The version that was added or brought back last is the current one
 * of its `boqUid`.
 */
export type Quotation = Omit<QuoData, keyof Stored> & {
  broughtBackAt?: string;
  /** Since when it has its prices: only sharing changes them. */
  sharedAt?: string;
};

/** A record of "quotationLogs": the state of a quotation from this time on. */
export type QuotationLog = Pick<
  Quotation,
  'boqUid' | 'projectId' | 'BOQName' | 'isDraft' | 'clientId' | 'isApproved' | 'isApprovedByTM'
>;

/** A record of "workOrders". */
export type StoredWorkOrder = WorkOrder & { workOrderNo: string };

/** A material that an item of a quotation consists of. */
type Part = { _id: string; itemUid: string; partName: string; unit: string; quantity: number; costPrice: number };

/** A record of "billsOfMaterials": the materials of one item. */
export type BillOfMaterials = {
  projectId: string;
  itemId: string;
  itemUid: string;
  quantity: Amount;
  costPrice: Amount;
  part: Part[];
};

/** A record of "itemMaster": an item that the firm uses again and again. */
export type MasterItem = { itemName: string; itemdesc: string; part: { partName: string; unit: string }[] };
