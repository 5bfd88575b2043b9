import type { Amount } from '../money/decimal.ts';

export type PoApprover = {
  userId: string;
  /** 1 for the first approver, 2 for the second. */
  sequence: number;
  isApproved?: boolean;
};

export type PoItem = {
  itemId: string;
  itemsName: string;
  unit?: string;
  /** The quantity in the bill of quantities. */
  ActualQuantity?: Amount;
  boqRate?: Amount;
  /** The quantity ordered from the vendor. */
  quantity?: Amount;
  vendor_rate?: Amount;
  /** The tax rate in percent. */
  GST?: Amount;
  margin?: Amount;
};

type PaymentTerm = { sNo: Amount; particular: string; amount: Amount; margin: Amount };
export type PaymentTerms = { templateItems?: PaymentTerm[] };
/** `text` is HTML. */
export type Terms = { name?: string; text?: string };

export type Vendor = {
  _id: string;
  name: string;
  companyName: string;
  email?: string;
  createdAt?: string;
  termsConditions?: Terms;
  paymentTerms?: PaymentTerms;
};

/** A purchase order. Dates are ISO texts, people are user ids. */
export type PurchaseOrderRecord = {
  _id: string;
  projectId?: string;
  po_number?: string;
  /** The order's number from the day it is issued on. */
  newPOId?: string;
  /** 0 approval pending, 1 approved internally, 2 not approved, 3 issued. */
  poStatus?: number;
  isDraft?: boolean | 'true' | 'false';
  /** True for a cancelled order. */
  isDecline?: boolean;
  isSendForApproval?: boolean;
  isApproved?: boolean;
  isDeleted?: boolean;
  /** The approvers in the order in which they decide. */
  approvers?: PoApprover[];
  /** The id of the user who last approved or declined the order. */
  approvedBy?: string;
  assignedTo?: string;
  /** The id of the user who created the order. */
  companyId?: string;
  item?: PoItem[];
  additionalInfo?: Pick<PoItem, 'vendor_rate' | 'quantity' | 'GST'>[];
  additionalCost?: Amount;
  subTotal?: Amount;
  grandTotal?: Amount;
  /** The order's amount, used when `grandTotal` is missing or 0. */
  po_amount?: Amount;
  transportationCost?: Partial<Record<'insurance' | 'labour' | 'packaging' | 'transportation', Amount>>;
  termsCondition?: Terms;
  paymentTerms?: PaymentTerms;
  vendorId?: Pick<Vendor, '_id' | 'name' | 'companyName'>;
  clientName?: string;
  deliveryDetails?: string;
  deliveryDate?: string;
  /** 0 no payment requested, 1 requested, any other number completed. */
  paymentStatus?: number;
  /** 1 part delivered, 2 delivered. */
  status?: number;
  createdAt?: string;
  updatedAt?: string;
};

/** Full names by user id. */
export type NameMap = Record<string, string>;

/** The signed-in user's rights for purchase orders. */
export type PoAccess = { access?: { view?: boolean; edit?: boolean; price?: boolean }; [other: string]: unknown };

/** The request that approves or declines an order without approvers, or declines one with approvers. */
export type PoEditRequest = {
  approvedBy: string;
  poStatus: 1 | 2;
  assignedTo: string;
  isDraft: false;
  isSendForApproval: false;
};

export type PoPayment = { poId: string; debits?: { debit: Amount }[] };

/** An entry of an order's log. The app shows the name of the user `assignedTo` after `logText`. */
export type PoLogEntry = { logText?: string; assignedTo?: string; createdAt: string };

export type FeedbackEntry = { _id: string; text: string; userId: string; createdAt: string };

/**
 * A project with the amounts of its quotations and orders. The services leave the amounts out for users who may not see
 * them.
 */
export type ProjectPoSummary = {
  projectId?: string;
  projectName: string;
  noOfItems: number;
  poIssued: number;
  boqAmount?: Amount;
  totalPoAmount?: Amount;
};
