import type { Amount } from '../money/decimal.ts';

/** An item that is priced together with another one. */
type RelatedItem = {
  itemUid: string;
  relatedToQuantity: Amount;
  rate: Amount;
  itemName?: string;
  itemdesc?: string;
  image?: string;
  unit?: string;
};

/** An item's additional details. */
type ItemDetails = {
  newSize?: { length?: string; width?: string; height?: string; topDiameter?: string; cfr?: string; notes?: string };
  newFabric?: { name?: string; color?: string; measurement?: string; notes?: string };
  cI?: { notes?: string };
  itemSpec?: string;
};

export type QuotationItem = ItemDetails & {
  _id: string;
  _uid: string;
  itemUid?: string;
  itemName?: string;
  itemdesc?: string;
  image?: string;
  unit?: string;
  quantity?: Amount;
  price?: Amount;
  relatedTo?: RelatedItem[];
  /** Whether a work order includes the item. */
  isAddedForWO?: boolean;
  /** 1 for an approved item. */
  isApproved?: number;
  /** Whether the item has additional details to show. */
  isAdditionalInfo?: boolean;
  [other: string]: unknown;
};

export type QuotationGroup<Item = QuotationItem> = { _uid?: string; name: string; item?: Item[] };

/** A category with its sub-groups. The services spell `catergoryData` this way. */
export type QuotationCategory<Item = QuotationItem> = { _id: string; categoryName: string; catergoryData?: QuotationGroup<Item>[] };

type Charge = { amount?: Amount };

/** The extra charges, in the order in which the app lists them. */
export const charges = [
  ['packagingCharges', 'Packaging Charges'],
  ['installationCharges', 'Installation Charges'],
  ['transitCharges', 'Transit Charges'],
  ['transportationCharges', 'Transportation Charges'],
  ['loadingUnloadingCharges', 'Loading/Unloading Charges'],
] as const;

type ChargeName = (typeof charges)[number][0];

export type Priced = {
  categories?: QuotationCategory[];
  discount?: { category?: { type?: string; amount?: Amount; total?: Amount }[]; lumpsum?: Amount };
  netTotal?: Amount;
  gstAmount?: Amount;
  total?: Amount;
} & Partial<Record<ChargeName, Charge>>;

/** A user who can approve or watch a quotation. */
export type QuotationMember = { _id: string; fullName: string; profilePicture?: string | null };

type QuotationApprover = { userId: string; isApproved: boolean };

/** One version of a quotation. All its versions share one `boqUid`. */
export type QuoData = Priced & {
  _id: string;
  boqUid: string;
  quotationName?: string;
  BOQName: string;
  versionName: string;
  projectId: string;
  /**
   * The client to whom the quotation was sent. While set, `isApproved` holds the status, otherwise `isApprovedByTM`. If its author
   * approves it while the client has it, `isApprovedByTM` becomes 1, too.
   */
  clientId?: string;
  isDraft?: boolean | 'true' | 'false';
  /** 0 sent to the client, 1 part approved, 2 approved for execution. */
  isApproved?: number;
  /** 0 pending, 1 approved internally, 2 not approved, 3 approved for execution, 4 published. */
  isApprovedByTM?: number;
  initiatorId: string;
  assignToId?: string;
  /** The id of the user who decided last. */
  approverId?: string;
  /** 1 for approvers who decide one after the other, 2 for a single one. */
  approverType?: number;
  approvers?: QuotationApprover[];
  watchers?: string[];
  isLocked?: boolean;
  isNewApprover?: boolean;
  designFee?: { designFeeRoom?: Amount; Makeyourdesignfees?: unknown; Donotshowdesign?: unknown };
  createdTime?: string;
  updatedTime?: string;
};

/** The order to carry out an approved quotation. */
export type WorkOrder = {
  projectId: string;
  quotationId: string;
  boqUid: string;
  categories: QuotationCategory[];
  isDraft: boolean;
  /** The items' worth, before discount, charges and tax. */
  workOrderValue: string;
};

/** A work order as the services list it. */
export type WorkOrderRecord = WorkOrder & { _id: string; workOrderNo: string; createdAt: string };

export type BoqComment = { boqUid: string; comment: string; userId: string };

/** A comment on one item of a quotation. The services store the author's name with it. */
export type ItemComment = { name: string; projectId: string; text: string; type: 1; user_id: string; _uid: string };

/** A comment on a quotation or on an item, as the services list it. */
export type ListedComment = Partial<Pick<BoqComment, 'userId' | 'comment'> & Pick<ItemComment, 'name' | 'text'>> & {
  _id: string;
  createdAt: string;
};

/** An entry of a quotation's log: its status at that time. */
export type QuotationLog = Pick<QuoData, 'BOQName' | 'isDraft' | 'clientId' | 'isApproved' | 'isApprovedByTM'> & {
  _id: string;
  createdTime: string;
};
