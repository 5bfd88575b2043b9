import type { focusedField as native } from './focusedField';

export const focusedField: typeof native = () => {
  const element = document.activeElement;
  return element?.matches('input, textarea') ? (element as unknown as ReturnType<typeof native>) : null;
};
