import { constants } from '@/services/constants';
import { getReq, postReq } from '@/services/requests';
import { saveHeader } from '@/services/saveId';
import { signedInUserId } from '@/services/signedInUser';
import { url } from '@/services/url';
import type { PurchaseOrderRecord } from '../orders/types';
import type {
  InventoryEntry,
  InventoryItem,
  IssuedItemEntry,
  ItemHistoryCount,
  ItemMasterEntry,
  ItemOrderCount,
  ItemPartsEntry,
  MaterialOrderHistoryEntry,
  MaterialPart,
  MaterialRequestDraft,
  MaterialRequestHistoryEntry,
  MaterialRequestItem,
  PoReceiptItem,
  ReceivedItemEntry,
  SavedMaterialRequest,
} from './types';

const { PMT_BASE, QUOTATION_BASE, PO_BASE, B2B_BASE } = constants;

type Query = Parameters<typeof url>[2];
const request = (name: string, query?: Query) => url(PMT_BASE, `/api/material-request/${name}`, query);
const quotation = (name: string, query?: Query) => url(QUOTATION_BASE, `/api/main-quotation/${name}`, query);
const inventory = (name: string, query?: Query) => url(PO_BASE, `/api/inventory/${name}`, query);
const me = () => ({ userId: signedInUserId() });

export const saveMaterialRequest = (draft: MaterialRequestDraft, saveId: string) =>
  postReq<SavedMaterialRequest>(request('save-material-request'), draft, undefined, saveHeader(saveId));

export const saveOrderHistory = (entries: MaterialRequestHistoryEntry[]) =>
  postReq(request('save-material-req-history'), entries);

/** What stands before a request's name, without the "/". */
export const getNamePrefix = () => getReq<{ MaterialRequestId?: string }>(request('get-mReq-prefix', me()));

export const getMaterialRequests = () => getReq<unknown[]>(request('get-material-requests', me()));

export const getOrderCounts = (itemUid: string[]) =>
  postReq<ItemOrderCount[]>(request('get-items-order-count'), { itemUid });

export const getHistoryCounts = (itemUid: string[]) =>
  postReq<ItemHistoryCount[]>(request('get-item-history-count'), { itemUid });

export const getOrderHistory = (itemUid: string) =>
  postReq<{ data: MaterialOrderHistoryEntry[] }[]>(request('get-multiple-item-order-history'), { itemUids: [itemUid] });

export const getPartsOfItems = (itemIds: string[]) =>
  postReq<ItemPartsEntry[]>(request('get-parts-of-item'), { itemIds });

/** Items of quotations with their bills of materials. */
export const getItemsByIds = (itemIds: string[]) =>
  postReq<{ _id: string; part?: MaterialPart[] }[]>(quotation('get-item-by-ids'), { itemIds });

/** An empty record when it has none. */
export const getBillOfItem = (itemUid: string) =>
  getReq<Partial<Pick<MaterialRequestItem, 'itemId' | 'itemUid' | 'costPrice' | 'quantity' | 'part'>>[]>(
    quotation('get-item-by-itemUid', { itemUid }),
  );

export const getItemMaster = () => getReq<{ items?: ItemMasterEntry[] }[]>(quotation('get-item-master-by-id', me()));

export type Approver = { _id: string; fullName: string };

/** Who can be asked for material of a project. */
export const getMaterialApprovers = (projectId: string) =>
  getReq<{ data: Approver[] }>(
    url(B2B_BASE, '/user/get-feature-approved-users', { featureName: 'purchaseOrder', ...me(), projectId, type: 'MR' }),
  );

export const getInventoryItems = (projectId: string) =>
  getReq<InventoryItem[]>(inventory('get-inventory-items', { ...me(), projectId }));

const ledgerTypes = { all: 1, used: 2, received: 3 } as const;
export type LedgerPart = keyof typeof ledgerTypes;

export const getLedger = (itemUid: string, part: LedgerPart) =>
  getReq<InventoryEntry[]>(inventory('get-specific-item', { itemUid, type: ledgerTypes[part] }));

export const saveIssuedItems = (entries: IssuedItemEntry[], saveId: string) =>
  postReq(inventory('save-issued-items', me()), entries, undefined, saveHeader(saveId));

export const saveReceivedItems = (entries: ReceivedItemEntry[], saveId: string) =>
  postReq(inventory('save-received-items', me()), entries, undefined, saveHeader(saveId));

/** What a vendor still brings or has brought to this project. */
export const getOrdersOfVendor = (vendorId: string, projectId: string) =>
  getReq<Pick<PurchaseOrderRecord, '_id' | 'po_number'>[]>(
    url(PO_BASE, '/api/vendor/get-vendor-pos', { vendorId, type: 1, projectId }),
  );

export const getItemsOfOrders = (poIds: string[]) =>
  postReq<PoReceiptItem[]>(url(PO_BASE, '/api/vendorAssign/get-items-by-pos'), { poIds });
