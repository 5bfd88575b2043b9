import { randomUUID } from 'expo-crypto';
import type { HeldMaterialItem, MomMaterialItem, MomMaterialSection } from './types';

/** Returns whether minutes of this kind list materials instead of points. An older form stores "Item Selection". */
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

/** Groups items by section. Sections with a number as their name come first, sorted; the others stay in their order. */
export function bySection<Item extends Pick<MomMaterialItem, 'sectionName'>>(items: Item[]): [name: string, items: Item[]][] {
  // Old records have no section names.
  const groups = [...Map.groupBy(items, ({ sectionName }) => sectionName ?? '')];
  const isNumber = ([name]: [string, unknown]) => /^(0|[1-9]\d*)$/.test(name) && Number(name) < 2 ** 32 - 1;
  return [
    ...groups.filter(isNumber).sort(([one], [other]) => Number(one) - Number(other)),
    ...groups.filter((group) => !isNumber(group)),
  ];
}

/** Turns a stored selection into sections that the form can edit. */
export const sectionsOf = (items: MomMaterialItem[]): MomMaterialSection[] =>
  bySection(items).map(([name, within]) => newSection(name, within.map((item) => ({ ...item, uuid: randomUUID() }))));

/** Turns the form's sections into a selection that can be stored. */
export const itemsOf = (sections: MomMaterialSection[]): MomMaterialItem[] =>
  sections.flatMap(({ section, items }) => items.map(({ uuid: _uuid, ...item }) => ({ ...item, sectionName: section })));
