import type { Amount } from '../money/decimal.ts';

/** A work order or purchase order in a project's accounts. Each of the lists below fills only the fields that it needs. */
export type AccountsSummaryRow = {
  _id: string;
  projectId?: string;
  issuedFor?: { purchaseOrderId?: string; purchaseOrderName?: string; workOrderId?: string; workOrderName?: string };
  workOrderNo?: string;
  workOrderId?: string;
  workOrderValue?: Amount;
  workOrderAmount?: Amount;
  purchaseOrderAmount?: Amount;
  /** The amount that was paid or received so far. */
  Totalamount?: Amount;
  createdAt?: string;
  workOrder?: Amount;
  /** Despite its name, the discount on a work order. */
  received?: Amount;
};

export type AccountsSummary = {
  mainDataAllWorkOrder: AccountsSummaryRow[];
  mainDataPurchaseOrder: AccountsSummaryRow[];
  mainDataWorkOrder: AccountsSummaryRow[];
};

/** A payment. The firm's own payments have `date` and `debit`, those of clients `credit`. */
export type AccountEntry = {
  _id: string;
  date?: string;
  createdAt?: string;
  description?: string;
  debit?: Amount;
  credit?: Amount;
};
