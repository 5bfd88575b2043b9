/** Whether a name is found by the text as it was typed. Who has no name is never found. */
export const containsText = (name: string | undefined, text: string) =>
  name !== undefined && name.toLowerCase().includes(text.toLowerCase());

/** The same, but blanks around the text don't count. */
export const containsTrimmedText = (name: string | undefined, text: string) =>
  text === '' || containsText(name?.trim(), text.trim());

/** Whether two typed texts are the same but for capitals and the blanks around them. */
export const isSameText = (one: string | undefined, other: string) => one?.trim().toLowerCase() === other.trim().toLowerCase();
