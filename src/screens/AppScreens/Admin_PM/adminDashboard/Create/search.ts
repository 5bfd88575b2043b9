/** For the task picker, which takes the text as it was typed. Who has no name is never found. */
export const holds = (name: string | undefined, text: string) =>
  name !== undefined && name.toLowerCase().includes(text.toLowerCase());

/** For the other lists: blanks around the text don't count. */
export const holdsTrimmed = (name: string | undefined, text: string) =>
  text === '' || holds(name?.trim(), text.trim());
