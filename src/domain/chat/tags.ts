import type { TaggedUser } from '@/store/chat/types';

// A sent message has only an "@" for each tagged person. Their ids are in `userIds`, in the same order.

/** Returns whether the user has just typed an "@" that begins a name: at the start of the text or after a space. */
export const beginsMention = (before: string, text: string) => text === `${before}@` && /(^|\s)$/.test(before);

const countTags = (text: string) => text.split('@').length;

/** Returns whether the user has just deleted an "@", alone or with other text. */
export const endsMention = (before: string, text: string) => countTags(text) < countTags(before);

type TaggedText = { text: string; tagged: TaggedUser[]; /** The index of the cursor in the text. */ caret: number };

/** Replaces the "@" right before the caret with a user's name. */
export function tagUser({ text, tagged, caret }: TaggedText, user: TaggedUser): TaggedText {
  const before = text.slice(0, Math.max(caret - 1, 0));
  const name = `@${user.fullName} `;
  const place = before.split('@').length - 1;
  return { text: before + name + text.slice(Math.max(caret - 1, 0)).replace(/^@/, ''), tagged: tagged.toSpliced(place, 0, user), caret: before.length + name.length };
}

/** Returns the text as the app sends it, with an "@" in place of each tagged name. */
export const encryptTextMessage = (text: string, tagged: TaggedUser[]) => ({
  text: tagged.reduce((written, { fullName }) => written.replace(`@${fullName}`, () => '@'), text),
  userIds: tagged.map(({ _id }) => _id),
});

export type Piece = { text: string; isTag: boolean };

/** Splits a received text into pieces, with a name after each "@" for as long as there are names. */
export function decryptTextMessage(text: string, names: string[]): Piece[] {
  const [first, ...others] = text.split('@');
  const pieces = others.flatMap((rest, at): Piece[] => [
    { text: names[at] ? `@${names[at]}` : '@', isTag: Boolean(names[at]) },
    { text: rest, isTag: false },
  ]);
  return [{ text: first, isTag: false }, ...pieces].filter((piece) => piece.text !== '');
}
