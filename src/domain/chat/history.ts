import type { ChatMessage } from './types';

/** So many messages are asked for at once. */
export const PART = 100;

/** What is known of a room, the newest message first. */
export type History = {
  messages: ChatMessage[];
  /** Nothing older is left to ask for. */
  isWhole: boolean;
};

const newestFirst = (one: ChatMessage, other: ChatMessage) => (one.createdAt < other.createdAt ? 1 : one.createdAt > other.createdAt ? -1 : 0);

/** Each message once, as it was told last; a deleted one stays so, whatever a late answer says. */
export function merge(known: ChatMessage[], told: ChatMessage[]): ChatMessage[] {
  const [first] = told;
  if (told.length === 1 && (known.length === 0 || first.createdAt > known[0].createdAt)) return [first, ...known];
  const byId = new Map([...known, ...told, ...known.filter(({ isDeleted }) => isDeleted)].map((message) => [message._id, message]));
  return [...byId.values()].sort(newestFirst);
}

/** The answer to the question for the latest messages, which come oldest first. */
export function withLatest(known: History | undefined, latest: ChatMessage[]): History {
  const isWhole = latest.length !== PART;
  // More was said meanwhile than one part holds: what lies between isn't known.
  const hasGap = !isWhole && known !== undefined && !known.messages.some(({ createdAt }) => createdAt >= latest[0].createdAt);
  if (!known || hasGap) return { messages: latest.toReversed(), isWhole };
  return { messages: merge(known.messages, latest), isWhole: isWhole || known.isWhole };
}

/** The answer to the question for what was said before the oldest known message. */
export function withOlder({ messages }: History, older: ChatMessage[]): History {
  const merged = merge(messages, older);
  return { messages: merged, isWhole: older.length < PART || merged.length === messages.length };
}
