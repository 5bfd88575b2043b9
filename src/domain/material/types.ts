import type { Amount } from '../money/decimal.ts';
import type { PurchaseOrderRecord, Vendor } from '../orders/types.ts';
import type { QuotationItem as WorkOrderItem } from '../quotations/types.ts';

export type { WorkOrderItem };

// Quantities that a user types stay strings, also in requests.

/** A material that an item needs. */
export type MaterialPart = {
  partName: string;
  unit: string;
  quantity: Amount;
  costPrice?: Amount;
  itemUid?: string;
  [stored: string]: unknown;
};

/** A material from the bill of materials of a work order's item. */
export type BomPart = MaterialPart & {
  itemId: string;
  isBOM: true;
  /** The quantity in the work order. `quantity` is the requested one. */
  copyQuantity: Amount;
  /** The quantity that was requested so far. */
  pendingQuantity: number;
  quantityFromMRPo: 0;
  quantityFromWOPo: 0;
};

/** An item of a material request, as all forms send it. */
export type MaterialRequestItem = {
  /** The id of the work order's item. Empty if the item comes from no work order. */
  itemId: string;
  itemUid?: string;
  itemName: string;
  itemdesc?: string;
  /** Used if the item has no materials of its own, like `quantity`. */
  unit?: string;
  quantity?: Amount;
  costPrice?: Amount;
  part: MaterialPart[];
  /** Whether the item comes from a work order. */
  isFromBOQ?: boolean;
};

/** An item of a work order in a request that the user is writing. */
export type MaterialRequestQuotationItem = WorkOrderItem & {
  itemId: string;
  isBOM: boolean;
  /** Whether the item itself is requested, because it has no materials. */
  isOnlyItem: boolean;
  part: MaterialPart[];
  /** The state of the item when the user picked it. */
  info: {
    isOnlyItem: boolean;
    bomItems: BomPart[];
    myParts: MaterialPart[];
    pendingQuantity: number;
    quantityFromMRPo: 0;
    quantityFromWOPo: 0;
  };
  /** How much of the item was requested before. */
  pending?: number;
  requestedQuantity?: string;
};

export type MaterialRequestDraft = {
  projectId: string;
  /** The name without the prefix that the form shows before it. */
  taskName: string;
  /** As a string, an ISO date or, in a daily report, the result of `Date.toString()`. */
  dueDate: Date | string;
  userId: string;
  assignee: { userId: string; name: string };
  items: MaterialRequestItem[];
};

/** The services' answer once a request is stored. */
export type SavedMaterialRequest = { _id: string; projectId: string[] };

/** A requested material. The app posts one for each material once the request is stored. */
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

/** How much of an item was requested so far. */
export type ItemOrderCount = { itemUid: string; totalQuantity: Amount; poArr?: unknown[] };
export type ItemHistoryCount = { itemUid: string; historyCount: number };
/** The materials that earlier requests have added to an item. */
export type ItemPartsEntry = { itemId: string; parts: MaterialPart[] };

/** An item that the firm uses often. The form suggests its names. */
export type ItemMasterEntry = { itemName: string; itemdesc?: string; part?: Pick<MaterialPart, 'partName' | 'unit'>[] };

/** An item in a project's store. `itemsName` is its name, optionally followed by ":" and a description. */
export type InventoryItem = {
  itemUid: string;
  itemsName: string;
  receivedQuantity: Amount;
  issuedQuantity?: Amount;
  /** The quantity in stock. */
  quantity: Amount;
  orderedQuantity?: Amount;
};

/** An entry in an item's ledger: goods that came in or went out. */
export type InventoryEntry = {
  _id?: string;
  createdAt: string;
  itemsName: string;
  receivedQuantity?: Amount;
  issuedQuantity?: Amount;
  challanNumber?: string;
  challanFile?: string;
  /** The name of the colleague who took the goods. */
  assignedTo?: string;
  vendorId?: Pick<Vendor, '_id' | 'companyName'>;
  location?: string;
};

export type IssuedItemEntry = {
  assignedTo: string;
  projectId: string;
  itemUid: string;
  /** The quantity that was in stock before. */
  quantity: number;
  issuedQuantity: number;
};

/** An item of purchase orders whose goods the user is receiving. */
export type PoReceiptItem = {
  itemUid: string;
  itemsName?: string;
  itemName?: string;
  /** The ordered quantity. */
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
