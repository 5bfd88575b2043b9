/** What a checklist's item can ask for, and what stands as its answer until somebody has given one. */
export const categories = [
  { category: 2, label: 'Numeric', type: 'numeric' },
  { category: 3, label: 'Yes/No', type: 'yes/no' },
  { category: 4, label: 'File', type: 'file' },
  { category: 5, label: 'Short Answer', type: 'shortAnswer' },
];

/** Stored items hold their code as a number or as a text. */
const find = (code: string | number) => categories.find(({ category }) => category === Number(code));

export const categoryLabel = (code: string | number): string => find(code)?.label ?? '-';
export const unanswered = (code: string | number): string => find(code)?.type ?? '';

/** What new tasks offer, and what the editor does. */
export const newTaskCategories = ['4', '3', '2'];
export const editorCategories = ['4', '3', '5', '2'];
