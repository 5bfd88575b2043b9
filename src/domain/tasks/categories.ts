/** The answers that a checklist item can ask for. `type` is the placeholder that is stored until somebody has answered. */
export const categories = [
  { category: 2, label: 'Numeric', type: 'numeric' },
  { category: 3, label: 'Yes/No', type: 'yes/no' },
  { category: 4, label: 'File', type: 'file' },
  { category: 5, label: 'Short Answer', type: 'shortAnswer' },
];

/** Accepts a number or a text, as stored items have either. */
const find = (code: string | number) => categories.find(({ category }) => category === Number(code));

export const categoryLabel = (code: string | number): string => find(code)?.label ?? '-';
export const placeholderOf = (code: string | number): string => find(code)?.type ?? '';

/** The categories that the form for new tasks offers. The task editor offers `editorCategories`. */
export const newTaskCategories = ['4', '3', '2'];
export const editorCategories = ['4', '3', '5', '2'];
