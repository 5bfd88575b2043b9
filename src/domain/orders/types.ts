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
  /** In the bill of quantities. */
  ActualQuantity?: Amount;
  boqRate?: Amount;
  /** Ordered from the vendor. */
  quantity?: Amount;
  vendor_rate?: Amount;
  /** In percent. */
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
  /** Given when it is issued. */
  newPOId?: string;
  /** 0 approval pending, 1 approved internally, 2 not approved, 3 issued. */
  poStatus?: number;
  isDraft?: boolean | 'true' | 'false';
  /** Cancelled. */
  isDecline?: boolean;
  isSendForApproval?: boolean;
  isApproved?: boolean;
  isDeleted?: boolean;
  /** In their order. */
  approvers?: PoApprover[];
  /** Who approved or declined it last. */
  approvedBy?: string;
  assignedTo?: string;
  /** Who created it. */
  companyId?: string;
  item?: PoItem[];
  additionalInfo?: Pick<PoItem, 'vendor_rate' | 'quantity' | 'GST'>[];
  additionalCost?: Amount;
  subTotal?: Amount;
  grandTotal?: Amount;
  /** Its worth where `grandTotal` is missing. */
  po_amount?: Amount;
  transportationCost?: Partial<Record<'insurance' | 'labour' | 'packaging' | 'transportation', Amount>>;
  termsCondition?: Terms;
  paymentTerms?: PaymentTerms;
  vendorId?: Pick<Vendor, '_id' | 'name' | 'companyName'>;
  clientName?: string;
  deliveryDetails?: string;
  deliveryDate?: string;
  /** 0 nothing requested, 1 requested, else completed. */
  paymentStatus?: number;
  /** 1 part delivered, 2 delivered. */
  status?: number;
  createdAt?: string;
  updatedAt?: string;
};

/** Full names by user id. */
export type NameMap = Record<string, string>;

/** What the signed-in user may do with purchase orders. */
export type PoAccess = { access?: { view?: boolean; edit?: boolean; price?: boolean }; [other: string]: unknown };

/** How an order is decided where it has no approvers, and declined where it has. */
export type PoEditRequest = {
  approvedBy: string;
  poStatus: 1 | 2;
  assignedTo: string;
  isDraft: false;
  isSendForApproval: false;
};

export type PoPayment = { poId: string; debits?: { debit: Amount }[] };

/** `assignedTo` is whom the line names. */
export type PoLogEntry = { logText?: string; assignedTo?: string; createdAt: string };

export type FeedbackEntry = { _id: string; text: string; userId: string; createdAt: string };

/** A project with what was quoted and ordered for it; without the amounts for who may not see them. */
export type ProjectPoSummary = {
  projectId?: string;
  projectName: string;
  noOfItems: number;
  poIssued: number;
  boqAmount?: Amount;
  totalPoAmount?: Amount;
};
