import type { AnyRecord } from '../records';

export const INITIALIZE_LEADS_ARR = 'INITIALIZE_LEADS_ARR';

export type LeadManagementState = { leadsArr: AnyRecord[] };
