import type { ChecklistEntry } from './types';

/** A checklist as it was read, and as somebody has answered it since. */
export type AnsweredList = { read: ChecklistEntry[]; checkList: ChecklistEntry[] };

/** Goes on answering; the first answer begins with the stored list. */
export function answerOn(
  answered: AnsweredList | undefined,
  stored: ChecklistEntry[],
  change: (checkList: ChecklistEntry[]) => ChecklistEntry[],
): AnsweredList {
  const { read, checkList } = answered ?? { read: stored, checkList: stored };
  return { read, checkList: change(checkList) };
}

const saysYesOrNo = ['Yes', 'yes', 'No', 'no'];

/** Whether an item has its answer, by its category. An item that asks for anything else is shown nowhere. */
const answered: Record<string, (item: ChecklistEntry) => boolean> = {
  2: ({ type }) => Number(type) > 0,
  3: ({ type }) => saysYesOrNo.includes(String(type)),
  4: ({ file = [] }) => file.length > 0,
  5: ({ type }) => type !== 'shortAnswer',
};

export const asksForAnswer = ({ category }: ChecklistEntry) => category in answered;
export const isAnswered = (item: ChecklistEntry) => answered[item.category]?.(item) ?? false;

/** A list in which one item has changed; the others stay the same records. */
const change = (checkList: ChecklistEntry[], id: string, changes: (item: ChecklistEntry) => Partial<ChecklistEntry>) =>
  checkList.map((item) => (item._id === id ? { ...item, ...changes(item) } : item));

export const answer = (checkList: ChecklistEntry[], id: string, type: string) => change(checkList, id, () => ({ type }));

export const count = (checkList: ChecklistEntry[], id: string, value: number) =>
  change(checkList, id, () => ({ type: value > 0 ? value : 0 }));

export const attach = (checkList: ChecklistEntry[], id: string, link: string) =>
  change(checkList, id, ({ file = [] }) => ({ file: [...file, link] }));

export const detach = (checkList: ChecklistEntry[], id: string, link: string) =>
  change(checkList, id, ({ file = [] }) => ({ file: file.filter((one) => one !== link) }));
