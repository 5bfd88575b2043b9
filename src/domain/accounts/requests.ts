import { constants } from '@/services/constants';
import { getReq } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { url } from '@/services/url';
import type { AccountEntry, AccountsSummary } from './types';

const accounts = (name: string, query: Parameters<typeof url>[2]) => url(constants.PMT_BASE, `/api/accounts/${name}`, query);

export const getAccountsSummary = (projectId: string) =>
  getReq<AccountsSummary>(accounts('get-summary', { projectId, userId: signedInUserId() }));

/** What was paid for a purchase order. */
export const getDebits = (projectId: string | undefined, poId: string | undefined) =>
  getReq<AccountEntry[]>(accounts('get-debit', { projectId, poId }));

/** What a client paid for a work order. */
export const getCredits = (projectId: string | undefined, woId: string | undefined) =>
  getReq<AccountEntry[]>(accounts('get-credit', { projectId, woId }));
