import { focusedField } from './focusedField';
import type { hasLeftField as native } from './hasLeftField';

// Browsers also call `onBlur` when the user only looks into another tab, but the field stays the focused one of the page.
export const hasLeftField: typeof native = () => !focusedField();
