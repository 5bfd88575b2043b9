import { randomUUID } from 'expo-crypto';
import { newItem } from '@/domain/minutes/material';
import type { HeldMaterialItem, LibraryMaterial } from '@/domain/minutes/types';
import { itemsOf } from '@/domain/quotations/totals';
import type { WorkOrderRecord } from '@/domain/quotations/types';
import { plainText } from '@/services/htmlBlocks';
import { listOf } from '@/services/loading';
import { shortened } from '@/services/names';

type Texts = Pick<HeldMaterialItem, 'boqItem' | 'materialType' | 'materialCode' | 'company'>;

/** An entry that can fill the text fields of a material. */
export type ImportEntry = { uuid: string; image?: string; texts: Partial<Texts> };

export type SourceKey = 'boq' | 'library';

type Source = {
  /** The fields that an entry fills. Lists show the text of the first. */
  fields: readonly (keyof Texts)[];
  title: string;
  button: string;
  /** Returns the texts shown when the source has no entries at all. */
  missing: (typed: string) => { text: string; add: string };
};

export const sources: Record<SourceKey, Source> = {
  boq: {
    fields: ['boqItem'],
    title: 'Import BOQ',
    button: 'Import BOQ',
    missing: (typed) => ({ text: `Item "${shortened(typed, 15)}" doesn’t exist in BOQ`, add: `Add "${shortened(typed, 15)}"` }),
  },
  library: {
    fields: ['materialType', 'materialCode', 'company'],
    title: 'Import Library',
    button: 'Import From Library',
    missing: (typed) => ({ text: `Item "${typed.length > 6 ? shortened(typed, 4) : typed}" doesn’t exist in item library`, add: `Add "${shortened(typed, 4)}"` }),
  },
};

export const textIn = (source: SourceKey, { texts }: ImportEntry) => texts[sources[source].fields[0]] ?? '';

/** Returns an entry for each item of a project's work orders. */
export const boqEntries = (workOrders: WorkOrderRecord[]): ImportEntry[] | undefined =>
  listOf(workOrders)
    ?.flatMap(({ categories }) => itemsOf(categories))
    // The items' descriptions are HTML, as in quotations.
    .map(({ itemdesc, image }) => ({ uuid: randomUUID(), image, texts: { boqItem: plainText(itemdesc ?? '') } }));

/** Returns an entry for each material of earlier selections. Each record holds one material. */
export const libraryEntries = (records: { items: LibraryMaterial[] }[]): ImportEntry[] | undefined =>
  listOf(records)?.flatMap(({ items: [material] }) => {
    if (!material) return [];
    const { materialType, materialCode, companyBrand, company, image } = material;
    // A firm's own services may have the brand only in `company`.
    return { uuid: randomUUID(), image, texts: { materialType, materialCode, company: companyBrand || company } };
  });

/**
 * Fills items that have empty fields from the picked entries, in order. From the library, the first entry goes to the item where the
 * user opened it, and the next ones to items below. Each entry left over becomes a new item.
 */
export function withImports(items: HeldMaterialItem[], picked: ImportEntry[], source: SourceKey, openedAt: string): HeldMaterialItem[] {
  const left = [...picked];
  const first = source === 'library' ? items.findIndex(({ uuid }) => uuid === openedAt) : -1;
  const filled = items.map((item, at) => {
    const isOpen = at === first || (at > first && sources[source].fields.some((field) => item[field] === ''));
    return isOpen ? { ...item, ...left.shift()?.texts } : item;
  });
  return [...filled, ...left.map(({ texts }) => ({ ...newItem(), ...texts }))];
}
