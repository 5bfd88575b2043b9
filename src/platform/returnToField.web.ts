import type { returnToField as native } from './returnToField';

/**
 * Call this when a pressed button is about to be disabled: a keyboard user would lose the focus. After a tap the field isn't
 * focused, because phones would open their keyboard.
 */
export const returnToField: typeof native = (field) => {
  if (document.activeElement?.matches('button:focus-visible')) field?.focus();
};
