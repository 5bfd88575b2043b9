import type { emailKeyboard as native } from './emailKeyboard';

// A browser's e-mail input drops blanks that were typed.
export const emailKeyboard: typeof native = 'default';
