import type { Amount } from '../money/decimal.ts';

/** A work order or a purchase order among a project's accounts; each list fills the fields that it needs. */
export type AccountsSummaryRow = {
  _id: string;
  projectId?: string;
  issuedFor?: { purchaseOrderId?: string; purchaseOrderName?: string; workOrderId?: string; workOrderName?: string };
  workOrderNo?: string;
  workOrderId?: string;
  workOrderValue?: Amount;
  workOrderAmount?: Amount;
  purchaseOrderAmount?: Amount;
  /** Paid or received so far. */
  Totalamount?: Amount;
  createdAt?: string;
  workOrder?: Amount;
  /** The discount on a work order. */
  received?: Amount;
};

export type AccountsSummary = {
  mainDataAllWorkOrder: AccountsSummaryRow[];
  mainDataPurchaseOrder: AccountsSummaryRow[];
  mainDataWorkOrder: AccountsSummaryRow[];
};

/** A payment: a debit with its `date`, or a credit. */
export type AccountEntry = {
  _id: string;
  date?: string;
  createdAt?: string;
  description?: string;
  debit?: Amount;
  credit?: Amount;
};
