import type { ChatMessage } from './types';

/** How many messages one request loads. */
export const PAGE_SIZE = 100;

/** The messages of a room that the app has loaded, newest first. */
export type History = {
  messages: ChatMessage[];
  /** Whether the room's first message is loaded too: there is nothing older to request. */
  hasFirstMessage: boolean;
};

const newestFirst = (one: ChatMessage, other: ChatMessage) => (one.createdAt < other.createdAt ? 1 : one.createdAt > other.createdAt ? -1 : 0);

/**
 * Adds the `told` messages to the `known` ones, newest first; a new version replaces the known one. A deleted message stays
 * deleted, even if an outdated answer still has its text.
 */
export function merge(known: ChatMessage[], told: ChatMessage[]): ChatMessage[] {
  const [first] = told;
  if (told.length === 1 && (known.length === 0 || first.createdAt > known[0].createdAt)) return [first, ...known];
  const byId = new Map([...known, ...told, ...known.filter(({ isDeleted }) => isDeleted)].map((message) => [message._id, message]));
  return [...byId.values()].sort(newestFirst);
}

/** Adds the answer to a request for the latest messages. The services list them oldest first. */
export function withLatest(known: History | undefined, latest: ChatMessage[]): History {
  const hasFirstMessage = latest.length !== PAGE_SIZE;
  // If more messages were sent meanwhile than one answer contains, some are missing between the known ones and `latest`.
  // Then drop the known ones.
  const hasGap = !hasFirstMessage && known !== undefined && !known.messages.some(({ createdAt }) => createdAt >= latest[0].createdAt);
  if (!known || hasGap) return { messages: latest.toReversed(), hasFirstMessage };
  return { messages: merge(known.messages, latest), hasFirstMessage: hasFirstMessage || known.hasFirstMessage };
}

/** Adds the answer to a request for messages before the oldest known one. */
export function withOlder({ messages }: History, older: ChatMessage[]): History {
  const merged = merge(messages, older);
  return { messages: merged, hasFirstMessage: older.length < PAGE_SIZE || merged.length === messages.length };
}
