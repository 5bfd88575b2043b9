import type { AnyRecord } from '../records';

export const INITIALIZE_QUO_ARR = 'INITIALIZE_QUO_ARR';
export const SetQuotationPayload = 'SetQuotationPayload';

export type QuotationState = {
  quoArr: AnyRecord[];
  quotationPayload: AnyRecord[];
  /** The last bill of quantities, as the services returned it. */
  quoData: unknown;
};
