import type { Amount } from '../money/decimal.ts';
import type { PurchaseOrderRecord, Vendor } from '../orders/types.ts';
import type { QuotationItem as WorkOrderItem } from '../quotations/types.ts';

export type { WorkOrderItem };

// What people type into a quantity stays text, also in what is sent.

/** One material of an item. */
export type MaterialPart = {
  partName: string;
  unit: string;
  quantity: Amount;
  costPrice?: Amount;
  itemUid?: string;
  [stored: string]: unknown;
};

/** A material that the bill of materials of a work order's item lists. */
export type BomPart = MaterialPart & {
  itemId: string;
  isBOM: true;
  /** What the work order has; `quantity` is what is asked for. */
  copyQuantity: Amount;
  /** Ordered so far. */
  pendingQuantity: number;
  quantityFromMRPo: 0;
  quantityFromWOPo: 0;
};

/** An item of a material request, as all editors send it. */
export type MaterialRequestItem = {
  /** Of the work order's item; empty for an outside one. */
  itemId: string;
  itemUid?: string;
  itemName: string;
  itemdesc?: string;
  /** Of items without materials of their own. */
  unit?: string;
  quantity?: Amount;
  costPrice?: Amount;
  part: MaterialPart[];
  /** It comes from a work order. */
  isFromBOQ?: boolean;
};

/** An item of a work order in a request that is being written. */
export type MaterialRequestQuotationItem = WorkOrderItem & {
  itemId: string;
  isBOM: boolean;
  /** It has no materials: the item itself is asked for. */
  isOnlyItem: boolean;
  part: MaterialPart[];
  /** How things stood when it was picked. */
  info: {
    isOnlyItem: boolean;
    bomItems: BomPart[];
    myParts: MaterialPart[];
    pendingQuantity: number;
    quantityFromMRPo: 0;
    quantityFromWOPo: 0;
  };
  /** How much of it was ordered before. */
  pending?: number;
  requestedQuantity?: string;
};

export type MaterialRequestDraft = {
  projectId: string;
  /** Without the prefix that is shown before it. */
  taskName: string;
  /** An ISO text, or the long form of the daily report. */
  dueDate: Date | string;
  userId: string;
  assignee: { userId: string; name: string };
  items: MaterialRequestItem[];
};

/** The request as it was stored. */
export type SavedMaterialRequest = { _id: string; projectId: string[] };

/** Posted after a request, one for each material of it. */
export type MaterialRequestHistoryEntry = {
  itemUid?: string;
  orderedBy: string;
  materialName: string;
  unit: string;
  total: Amount;
};

export type MaterialOrderHistoryEntry = {
  materialName: string;
  orderedByName: string;
  unit: string;
  total?: Amount;
  issued?: Amount;
  pending?: Amount;
  createdAt?: string;
};

/** How much of an item was ordered so far. */
export type ItemOrderCount = { itemUid: string; totalQuantity: Amount; poArr?: unknown[] };
export type ItemHistoryCount = { itemUid: string; historyCount: number };
/** The materials that were asked for with an item before. */
export type ItemPartsEntry = { itemId: string; parts: MaterialPart[] };

/** A name that the firm uses again and again. */
export type ItemMasterEntry = { itemName: string; itemdesc?: string; part?: Pick<MaterialPart, 'partName' | 'unit'>[] };

/** An item in a project's store. `itemsName` is its name, then perhaps ":" and a description. */
export type InventoryItem = {
  itemUid: string;
  itemsName: string;
  receivedQuantity: Amount;
  issuedQuantity?: Amount;
  /** In stock. */
  quantity: Amount;
  orderedQuantity?: Amount;
};

/** What came in or went out, as the ledger lists it. */
export type InventoryEntry = {
  _id?: string;
  createdAt: string;
  itemsName: string;
  receivedQuantity?: Amount;
  issuedQuantity?: Amount;
  challanNumber?: string;
  challanFile?: string;
  /** The member's name. */
  assignedTo?: string;
  vendorId?: Pick<Vendor, '_id' | 'companyName'>;
  location?: string;
};

export type IssuedItemEntry = {
  assignedTo: string;
  projectId: string;
  itemUid: string;
  /** In stock before. */
  quantity: number;
  issuedQuantity: number;
};

/** An item of purchase orders that goods come in for. */
export type PoReceiptItem = {
  itemUid: string;
  itemsName?: string;
  itemName?: string;
  /** Ordered. */
  quantity: Amount;
  receivedQuantity?: Amount;
  issuedQuantity?: Amount;
};

export type ReceivedItemEntry = {
  itemUid: string;
  projectId: string;
  itemsName: string;
  receivedQuantity: number;
  quantity: number;
  poIds: string[];
  location: string;
  challanNumber: string;
  challanFile: string;
  vendorId: string;
  ActualQuantity?: Amount;
};

export type VendorOrder = Pick<PurchaseOrderRecord, '_id' | 'po_number'>;
