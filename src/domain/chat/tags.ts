import type { TaggedUser } from '@/store/chat/types';

// A message names people by a bare "@" each; their ids come beside it, in order.

/** Whether a change of the text has just begun a name: an "@" at the start or after a blank. */
export const beginsMention = (before: string, text: string) => text === `${before}@` && /(^|\s)$/.test(before);

/** Whether a change of the text has taken the "@" away again. */
export const endsMention = (before: string, text: string) => before.endsWith('@') && text === before.slice(0, -1);

type Tagged = { text: string; tagged: TaggedUser[]; /** Where typing goes on. */ caret: number };

/** Puts a name in the place of the "@" that stands right before the caret. */
export function tagUser({ text, tagged, caret }: Tagged, user: TaggedUser): Tagged {
  const before = text.slice(0, Math.max(caret - 1, 0));
  const name = `@${user.fullName} `;
  const place = before.split('@').length - 1;
  return { text: before + name + text.slice(Math.max(caret - 1, 0)).replace(/^@/, ''), tagged: tagged.toSpliced(place, 0, user), caret: before.length + name.length };
}

/** The text as it is sent: a bare "@" for each tagged name. */
export const encryptTextMessage = (text: string, tagged: TaggedUser[]) => ({
  text: tagged.reduce((written, { fullName }) => written.replace(`@${fullName}`, () => '@'), text),
  userIds: tagged.map(({ _id }) => _id),
});

export type Piece = { text: string; isTag: boolean };

/** The text as it is read: each "@" with its name, for as long as there are names. */
export function decryptTextMessage(text: string, names: string[]): Piece[] {
  const [first, ...others] = text.split('@');
  const pieces = others.flatMap((rest, at): Piece[] => [
    { text: names[at] ? `@${names[at]}` : '@', isTag: Boolean(names[at]) },
    { text: rest, isTag: false },
  ]);
  return [{ text: first, isTag: false }, ...pieces].filter((piece) => piece.text !== '');
}
