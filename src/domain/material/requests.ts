import { get, post } from '@/services/operations';
import { userIdParam } from '@/services/signedInUser';
import type { IssuedItemEntry, MaterialRequestDraft, MaterialRequestHistoryEntry, ReceivedItemEntry } from './types';

export const saveMaterialRequest = (draft: MaterialRequestDraft, saveId: string) =>
  post('/api/material-request/save-material-request', draft, {}, saveId);

export const saveOrderHistory = (entries: MaterialRequestHistoryEntry[]) =>
  post('/api/material-request/save-material-req-history', entries);

/** Loads the prefix for the name of a new request, without the "/" that follows it. */
export const getNamePrefix = () => get('/api/material-request/get-mReq-prefix', userIdParam());

export const getMaterialRequests = () => get('/api/material-request/get-material-requests', userIdParam());

export const getOrderCounts = (itemUid: string[]) => post('/api/material-request/get-items-order-count', { itemUid });

export const getHistoryCounts = (itemUid: string[]) => post('/api/material-request/get-item-history-count', { itemUid });

export const getOrderHistory = (itemUid: string) =>
  post('/api/material-request/get-multiple-item-order-history', { itemUids: [itemUid] });

export const getPartsOfItems = (itemIds: string[]) => post('/api/material-request/get-parts-of-item', { itemIds });

/** Loads items of quotations with their bills of materials. */
export const getItemsByIds = (itemIds: string[]) => post('/api/main-quotation/get-item-by-ids', { itemIds });

/** Loads an item's bill of materials, as a list of one. The record in it is empty if the item has no bill. */
export const getBillOfItem = (itemUid: string) => get('/api/main-quotation/get-item-by-itemUid', { itemUid });

export const getItemMaster = () => get('/api/main-quotation/get-item-master-by-id', userIdParam());

export type Approver = { _id: string; fullName: string };

/** Loads the users who can be asked for material for a project. */
export const getMaterialApprovers = (projectId: string) =>
  get('/user/get-feature-approved-users', { featureName: 'purchaseOrder', ...userIdParam(), projectId, type: 'MR' });

export const getInventoryItems = (projectId: string) => get('/api/inventory/get-inventory-items', { ...userIdParam(), projectId });

const ledgerTypes = { all: 1, used: 2, received: 3 } as const;
export type LedgerPart = keyof typeof ledgerTypes;

export const getLedger = (itemUid: string, part: LedgerPart) =>
  get('/api/inventory/get-specific-item', { itemUid, type: ledgerTypes[part] });

export const saveIssuedItems = (entries: IssuedItemEntry[], saveId: string) =>
  post('/api/inventory/save-issued-items', entries, userIdParam(), saveId);

/** Stores what a vendor has delivered. The services refuse it if they have more receipts of its challan than `known`. */
export const saveReceivedItems = (entries: ReceivedItemEntry[], saveId: string, known?: number) =>
  post('/api/inventory/save-received-items', entries, userIdParam(), saveId, known?.toString());

/** Loads a vendor's orders for this project, including those that have fully arrived. */
export const getOrdersOfVendor = (vendorId: string, projectId: string) =>
  get('/api/vendor/get-vendor-pos', { vendorId, type: 1, projectId });

export const getItemsOfOrders = (poIds: string[]) => post('/api/vendorAssign/get-items-by-pos', { poIds });
