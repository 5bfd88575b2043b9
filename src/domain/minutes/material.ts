import { randomUUID } from 'expo-crypto';
import type { HeldMaterialItem, MomMaterialItem, MomMaterialSection } from './types';

/** Whether minutes of this kind list materials, not points. The older form names them otherwise. */
export const isSelection = (template: string) => template === 'Material' || template === 'Item Selection';

export const newItem = (): HeldMaterialItem => ({
  uuid: randomUUID(),
  boqItem: '',
  materialType: '',
  materialCode: '',
  company: '',
  remarks: '',
  image: '',
  refImage: '',
  sectionName: '',
});

export const newSection = (section: string, items = [newItem()]): MomMaterialSection => ({
  uuid: randomUUID(),
  section,
  items,
  isSectionNameEditable: false,
});

/** Names that are numbers come first, by size; the others as they first occur. */
export function bySection<Item extends Pick<MomMaterialItem, 'sectionName'>>(items: Item[]): [name: string, items: Item[]][] {
  // Older records have no names.
  const groups = [...Map.groupBy(items, ({ sectionName }) => sectionName ?? '')];
  const isNumber = ([name]: [string, unknown]) => /^(0|[1-9]\d*)$/.test(name) && Number(name) < 2 ** 32 - 1;
  return [
    ...groups.filter(isNumber).sort(([one], [other]) => Number(one) - Number(other)),
    ...groups.filter((group) => !isNumber(group)),
  ];
}

/** A stored selection, to be edited. */
export const sectionsOf = (items: MomMaterialItem[]): MomMaterialSection[] =>
  bySection(items).map(([name, within]) => newSection(name, within.map((item) => ({ ...item, uuid: randomUUID() }))));

/** A selection as it is stored. */
export const itemsOf = (sections: MomMaterialSection[]): MomMaterialItem[] =>
  sections.flatMap(({ section, items }) => items.map(({ uuid: _uuid, ...item }) => ({ ...item, sectionName: section })));
