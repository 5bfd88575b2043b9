import type { Amount } from '../../src/domain/money/decimal.ts';
import type { PoItem, PurchaseOrderRecord, Vendor } from '../../src/domain/orders/types.ts';
import type { Stored } from '../database.ts';

/** `itemUid` is the same in quotations, requests and stock. `itemsName` has a description behind a colon. */
export type OrderItem = PoItem & { itemUid: string; itemName: string };

/** In "purchaseOrders". What was delivered is worked out from the stock. */
export type PurchaseOrder = Omit<PurchaseOrderRecord, keyof Stored | 'status' | 'item' | 'projectId' | 'vendorId'> & {
  projectId: string;
  vendorId: NonNullable<PurchaseOrderRecord['vendorId']>;
  item: OrderItem[];
  grandTotal: Amount;
};

/** In "vendors". */
export type StoredVendor = Omit<Vendor, keyof Stored>;

/** In "orderLogs"; `assignedTo` is who did it, or whom it was sent to. */
export type OrderLog = { poId: string; projectId: string; logText: string; assignedTo?: string };

/** In "orderFeedback". */
export type Feedback = { poId: string; projectId: string; text: string; userId: string; vendorId: string };
