import { categories } from './categories';
import type { ChecklistEntry } from './types';

/** `read` is a checklist as the app loaded it, `checkList` the same list with the user's answers. */
export type AnsweredList = { read: ChecklistEntry[]; checkList: ChecklistEntry[] };

/** Applies a change to the user's answers. The first change starts from the stored list. */
export function changeAnswers(
  answered: AnsweredList | undefined,
  stored: ChecklistEntry[],
  change: (checkList: ChecklistEntry[]) => ChecklistEntry[],
): AnsweredList {
  const { read, checkList } = answered ?? { read: stored, checkList: stored };
  return { read, checkList: change(checkList) };
}

const saysYesOrNo = ['Yes', 'yes', 'No', 'no'];

/** Whether an item is answered, by the item's category. The screens hide items of any other category. */
const answerChecks: Record<string, (item: ChecklistEntry) => boolean> = {
  2: ({ type }) => Number(type) > 0,
  3: ({ type }) => saysYesOrNo.includes(String(type)),
  4: ({ file = [] }) => file.length > 0,
  // Older versions of the task editor kept the placeholder of an item's earlier category.
  5: ({ type = '' }) => type !== '' && !categories.some((one) => one.type === type),
};

export const asksForAnswer = ({ category }: ChecklistEntry) => category in answerChecks;
export const isAnswered = (item: ChecklistEntry) => answerChecks[item.category]?.(item) ?? false;

export const saysNo = ({ category, type }: ChecklistEntry) => Number(category) === 3 && ['No', 'no'].includes(String(type));

/** Returns an item's answer as text. It is empty for files, and while the item isn't answered. */
export const answerText = (item: ChecklistEntry) => (isAnswered(item) && Number(item.category) !== 4 ? String(item.type) : '');

/** Returns the list with one item changed. The other items stay the same objects. */
const changeItem = (checkList: ChecklistEntry[], id: string, changes: (item: ChecklistEntry) => Partial<ChecklistEntry>) =>
  checkList.map((item) => (item._id === id ? { ...item, ...changes(item) } : item));

export const withAnswer = (checkList: ChecklistEntry[], id: string, type: string) => changeItem(checkList, id, () => ({ type }));

export const withNumber = (checkList: ChecklistEntry[], id: string, value: number) =>
  changeItem(checkList, id, () => ({ type: value > 0 ? value : 0 }));

export const withFile = (checkList: ChecklistEntry[], id: string, link: string) =>
  changeItem(checkList, id, ({ file = [] }) => ({ file: [...file, link] }));

export const withoutFile = (checkList: ChecklistEntry[], id: string, link: string) =>
  changeItem(checkList, id, ({ file = [] }) => ({ file: file.filter((one) => one !== link) }));
