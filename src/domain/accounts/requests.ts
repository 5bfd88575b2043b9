import { get } from '@/services/operations';
import { userIdParam } from '@/services/signedInUser';

export const getAccountsSummary = (projectId: string) => get('/api/accounts/get-summary', { projectId, ...userIdParam() });

/** What was paid for a purchase order. */
export const getDebits = (projectId = '', poId = '') => get('/api/accounts/get-debit', { projectId, poId });

/** What a client paid for a work order. */
export const getCredits = (projectId = '', woId = '') => get('/api/accounts/get-credit', { projectId, woId });
