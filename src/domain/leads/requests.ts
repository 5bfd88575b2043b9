import { constants } from '@/services/constants';
import { getReq } from '@/services/requests';
import { url } from '@/services/url';
import type { LeadRecord } from './types';

const leadsAddress = (query: object) => url(constants.B2B_BASE, '/user/newleads', { pageNo: 0, ...query });

/** The latest leads. */
export const getLeads = () => getReq<{ data: { data: LeadRecord[] } }>(leadsAddress({}));

/** All leads in one list, the oldest first. */
export const getLeadsInOrder = () => getReq<{ data: LeadRecord[] }>(leadsAddress({ flag: 1, filter: 2, state: 0 }));
