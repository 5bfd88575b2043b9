import type { Amount } from '../../src/domain/money/decimal.ts';
import type { PoItem, PurchaseOrderRecord, Vendor } from '../../src/domain/orders/types.ts';
import type { Stored } from '../database.ts';

/**
 * Quotations, material requests and the stock have the same `itemUid` for this item. `itemsName` is its name, a colon and a
 * description.
 */
export type OrderItem = PoItem & { itemUid: string; itemName: string };

/** A record of "purchaseOrders". Its delivery status isn't stored, but computed from the receipts. */
export type PurchaseOrder = Omit<PurchaseOrderRecord, keyof Stored | 'status' | 'item' | 'projectId' | 'vendorId'> & {
  projectId: string;
  vendorId: NonNullable<PurchaseOrderRecord['vendorId']>;
  item: OrderItem[];
  grandTotal: Amount;
};

/** A record of "vendors". */
export type StoredVendor = Omit<Vendor, keyof Stored>;

/** A record of "orderLogs". `assignedTo` is the user who acted, or the one who received the order. */
export type OrderLog = { poId: string; projectId: string; logText: string; assignedTo?: string };

/** A record of "orderFeedback". */
export type Feedback = { poId: string; projectId: string; text: string; userId: string; vendorId: string };
