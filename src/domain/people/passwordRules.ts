/** The rules for a user's first own password, in the order in which the screen lists them. */
export const passwordRules = [
  { text: 'A special character (@).', holds: (password: string) => password.includes('@') },
  { text: 'At least one capital letter (P).', holds: (password: string) => /[A-Z]/.test(password) },
  {
    text: 'Minimum character should be 8 characters and maximum 15 characters',
    holds: (password: string) => password.length >= 8 && password.length <= 15,
  },
];

export const isAcceptable = (password: string) => passwordRules.every(({ holds }) => holds(password));
