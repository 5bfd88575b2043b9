import type { Amount } from '../../src/domain/money/decimal.ts';
import type { QuoData, WorkOrder } from '../../src/domain/quotations/types.ts';
import type { Stored } from '../database.ts';

/** In "quotations": one version. The last one that was added of a `boqUid`, or brought back, is the current one. */
export type Quotation = Omit<QuoData, keyof Stored> & { broughtBackAt?: string };

/** In "quotationLogs": how a quotation stood from then on. */
export type QuotationLog = Pick<
  Quotation,
  'boqUid' | 'projectId' | 'BOQName' | 'isDraft' | 'clientId' | 'isApproved' | 'isApprovedByTM'
>;

/** In "workOrders". */
export type StoredWorkOrder = WorkOrder & { workOrderNo: string };

/** What an item of a quotation is made of. */
type Part = { _id: string; itemUid: string; partName: string; unit: string; quantity: number; costPrice: number };

/** In "billsOfMaterials", one for an item. */
export type BillOfMaterials = {
  projectId: string;
  itemId: string;
  itemUid: string;
  quantity: Amount;
  costPrice: Amount;
  part: Part[];
};

/** In "itemMaster": what the firm needs again and again. */
export type MasterItem = { itemName: string; itemdesc: string; part: { partName: string; unit: string }[] };
