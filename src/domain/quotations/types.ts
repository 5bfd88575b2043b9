import type { Amount } from '../money/decimal.ts';

/** Another item that is priced together with one. */
type RelatedItem = {
  itemUid: string;
  relatedToQuantity: Amount;
  rate: Amount;
  itemName?: string;
  itemdesc?: string;
  image?: string;
  unit?: string;
};

/** What else there is to know of an item. */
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
  /** It was taken into a work order. */
  isAddedForWO?: boolean;
  /** 1 approved. */
  isApproved?: number;
  /** It has details of its own. */
  isAdditionalInfo?: boolean;
  [other: string]: unknown;
};

export type QuotationGroup<Item = QuotationItem> = { _uid?: string; name: string; item?: Item[] };

/** A category with its sub-groups; the field is spelled so. */
export type QuotationCategory<Item = QuotationItem> = { _id: string; categoryName: string; catergoryData?: QuotationGroup<Item>[] };

type Charge = { amount?: Amount };

/** The extra charges, in the order in which they are listed. */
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

/** Somebody who can approve or watch. */
export type QuotationMember = { _id: string; fullName: string; profilePicture?: string | null };

type QuotationApprover = { userId: string; isApproved: boolean };

/** One version of a quotation. `boqUid` is shared by all of them. */
export type QuoData = Priced & {
  _id: string;
  boqUid: string;
  quotationName?: string;
  BOQName: string;
  versionName: string;
  projectId: string;
  /** Whom it was sent to; while set, `isApproved` says how it stands, else `isApprovedByTM`. */
  clientId?: string;
  isDraft?: boolean | 'true' | 'false';
  /** 0 sent to the client, 1 part approved, 2 approved for execution. */
  isApproved?: number;
  /** 0 pending, 1 approved internally, 2 not approved, 3 approved for execution, 4 published. */
  isApprovedByTM?: number;
  initiatorId: string;
  assignToId?: string;
  /** Who decided last. */
  approverId?: string;
  /** 1 one after the other, 2 a single one. */
  approverType?: number;
  approvers?: QuotationApprover[];
  watchers?: string[];
  isLocked?: boolean;
  isNewApprover?: boolean;
  designFee?: { designFeeRoom?: Amount; Makeyourdesignfees?: unknown; Donotshowdesign?: unknown };
  createdTime?: string;
  updatedTime?: string;
};

/** An approved quotation as it is carried out. */
export type WorkOrder = {
  projectId: string;
  quotationId: string;
  boqUid: string;
  categories: QuotationCategory[];
  isDraft: boolean;
  /** The items' worth, before discount, charges and tax. */
  workOrderValue: string;
};

/** As the quotation service lists it. */
export type WorkOrderRecord = WorkOrder & { _id: string; workOrderNo: string; createdAt: string };

export type BoqComment = { boqUid: string; comment: string; userId: string };

/** On one item of a quotation; its author's name is kept with it. */
export type ItemComment = { name: string; projectId: string; text: string; type: 1; user_id: string; _uid: string };

/** As either is listed. */
export type ListedComment = Partial<Pick<BoqComment, 'userId' | 'comment'> & Pick<ItemComment, 'name' | 'text'>> & {
  _id: string;
  createdAt: string;
};

/** How a quotation stood at a moment. */
export type QuotationLog = Pick<QuoData, 'BOQName' | 'isDraft' | 'clientId' | 'isApproved' | 'isApprovedByTM'> & {
  _id: string;
  createdTime: string;
};
