import { get } from '@/services/operations';
import { userIdParam } from '@/services/signedInUser';

export const getAccountsSummary = (projectId: string) => get('/api/accounts/get-summary', { projectId, ...userIdParam() });

/** Loads the payments that the firm made for a purchase order. */
export const getDebits = (projectId = '', poId = '') => get('/api/accounts/get-debit', { projectId, poId });

/** Loads the payments that a client made for a work order. */
export const getCredits = (projectId = '', woId = '') => get('/api/accounts/get-credit', { projectId, woId });
