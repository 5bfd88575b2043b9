import type { QuoData } from '@/domain/quotations/types';

/** A quotation's items with what was typed, and of which state of it they are. */
export type TypedPrices = Pick<QuoData, '_id' | 'updatedTime' | 'categories'>;

/** Those that are not shared yet, by the id of their quotation. */
export type TypedPricesState = { quotations: Record<string, TypedPrices> };
