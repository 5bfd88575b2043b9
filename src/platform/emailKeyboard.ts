/** The keyboard for e-mail addresses. */
export const emailKeyboard: 'email-address' | 'default' = 'email-address';
