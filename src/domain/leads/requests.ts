import { listOf } from '@/services/loading';
import { get } from '@/services/operations';
import { readAnswer } from '@/services/requests';
import type { LeadRecord } from './types';

/** The list lies deeper where it comes page by page. */
const leadsOf = ({ data }: { data: LeadRecord[] | { data: LeadRecord[] } }) => listOf(Array.isArray(data) ? data : data.data);

/** The latest leads. */
export const getLeads = async () => readAnswer(await get('/user/newleads', { pageNo: 0 }), leadsOf);

/** All leads in one list, the oldest first. */
export const getLeadsInOrder = async () =>
  readAnswer(await get('/user/newleads', { pageNo: 0, flag: 1, filter: 2, state: 0 }), leadsOf);
