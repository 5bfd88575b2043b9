/** The type of keyboard for fields that take an e-mail address. */
export const emailKeyboard: 'email-address' | 'default' = 'email-address';
