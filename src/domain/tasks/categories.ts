/** What a checklist's item can ask for. */
const categories = { 2: 'Numeric', 3: 'Yes/No', 4: 'File', 5: 'Short Answer' } as const;

/** Stored items hold their code as a number or as a text. */
export const categoryLabel = (code: string | number): string => categories[Number(code) as keyof typeof categories] ?? '-';

/** What new tasks offer, and what the editor does. */
export const newTaskCategories = ['4', '3', '2'];
export const editorCategories = ['4', '3', '5', '2'];
