import type { emailKeyboard as native } from './emailKeyboard';

// With "email-address" the field would be an e-mail input, from which browsers drop the spaces that the user types.
export const emailKeyboard: typeof native = 'default';
