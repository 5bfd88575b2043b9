/** Whether a name contains the text as the user typed it. An empty text matches everything, also a missing name. */
export const containsText = (name: string | undefined, text: string) =>
  text === '' || (name !== undefined && name.toLowerCase().includes(text.toLowerCase()));

/** Like `containsText`, but ignores spaces around the text. An empty text matches everything. */
export const containsTrimmedText = (name: string | undefined, text: string) =>
  text === '' || containsText(name?.trim(), text.trim());

/** Whether two texts are equal, apart from capitals and the spaces around them. */
export const isSameText = (one: string | undefined, other: string) => one?.trim().toLowerCase() === other.trim().toLowerCase();
