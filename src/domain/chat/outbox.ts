import { randomUUID } from 'expo-crypto';
import { listOf } from '@/services/loading';
import { getState, getStore } from '@/store';
import { dropUnsent, keepUnsent, markSent, markStored } from '@/store/chat/actions';
import type { SendEvent, UnsentMessage } from '@/store/chat/types';
import { getMessages } from './requests';
import type { ChatMessage, ChatMessagePayload } from './types';

type Options = {
  /** Sends a message to the services. */
  emit: (message: UnsentMessage) => void;
  /** Whether there is a connection. */
  isReady: () => boolean;
  /** Returns when the services stored the latest message that the app knows in a room. */
  latestIn: (roomId: string) => string | undefined;
  /** Called when the services had stored a message before the connection broke, and the outbox has found it in its room. */
  onFound: (message: ChatMessage) => void;
  /** Notifies the other people in a room of a stored message. If it returns false, the outbox calls it again later. */
  onStored: (message: ChatMessage, sendId: string) => Promise<boolean>;
  /** Called when the services refuse a message. It leaves the outbox only afterwards: its text can be kept elsewhere first. */
  onRefused: (event: SendEvent, payload: ChatMessagePayload) => void;
};

const unsent = () => getState().chatReducer.unsent;
const waiting = () => unsent().filter(({ stored }) => !stored);

/**
 * The messages that this device has written and the services have not confirmed. They are kept in the store, also through a
 * restart of the app, and go out one after another. A stored message stays until the others are notified of it.
 */
export function createOutbox({ emit, isReady, latestIn, onFound, onStored, onRefused }: Options) {
  /** The message that was sent and not answered yet. Each attempt to send it makes a new object. */
  let underWay: { sendId: string } | undefined;
  const telling = new Set<string>();
  /** By `sendId`: resolves the promise that `put` has returned. */
  const outcomes = new Map<string, (hasArrived: boolean) => void>();

  function settle(sendId: string, hasArrived: boolean) {
    outcomes.get(sendId)?.(hasArrived);
    outcomes.delete(sendId);
  }

  async function tellOthersOf({ sendId, stored }: UnsentMessage) {
    if (!stored || telling.has(sendId)) return;
    telling.add(sendId);
    const isDone = await onStored(stored, sendId).catch(() => false);
    telling.delete(sendId);
    if (isDone) getStore().dispatch(dropUnsent(sendId));
  }

  /** Other services confirm a message without its `sendId`. They mean the one under way, as only one is sent at a time. */
  const isAnswerTo = ({ sendId, payload }: UnsentMessage, message: ChatMessage) =>
    message.sendId
      ? message.sendId === sendId
      : underWay?.sendId === sendId && payload.senderId === message.sender && payload.roomId === message.room;

  async function sendNext() {
    const [next] = waiting();
    if (!next || !isReady() || underWay) return;
    const { sendId, payload, writtenAt, sentAfter } = next;
    const attempt = { sendId };
    underWay = attempt;
    if (sentAfter === undefined) {
      getStore().dispatch(markSent({ sendId, sentAfter: latestIn(payload.roomId) ?? writtenAt }));
    } else {
      // The connection broke before the services confirmed this message. Other services would store it a second time, so
      // the outbox first looks whether they have it.
      const { data, error } = await getMessages(payload.roomId);
      // If no answer comes, the outbox tries again with the next connection.
      if (underWay !== attempt || (error && !error.response)) return;
      const isSame = (message: ChatMessage) => message.text === payload.text && isAnswerTo(next, message);
      const stored = listOf(data)?.find((message) => message.createdAt > sentAfter && isSame(message));
      if (stored) return onFound(stored);
    }
    emit(next);
  }

  return {
    isEmpty: () => unsent().length === 0,
    /** The rooms of the messages that are not stored yet. */
    rooms: () => new Set(waiting().map(({ payload }) => payload.roomId)),
    underWay: () => underWay,
    sendNext,
    /** Keeps a message for `sendNext`. Resolves to true once the services have stored it, to false if they refuse it. */
    put(event: SendEvent, payload: ChatMessagePayload): Promise<boolean> {
      const sendId = randomUUID();
      getStore().dispatch(keepUnsent({ sendId, event, payload, writtenAt: new Date().toISOString() }));
      return new Promise((resolve) => outcomes.set(sendId, resolve));
    },
    /** Notifies the others of all stored messages that they were not notified of yet. */
    tellOthers: () => unsent().forEach((one) => void tellOthersOf(one)),
    /** The connection is lost: `sendNext` will send the unconfirmed message again. */
    interrupted: () => void (underWay = undefined),
    /** Called when the services have stored a message, which may be somebody else's. */
    arrived(message: ChatMessage) {
      const sent = unsent().find((one) => isAnswerTo(one, message));
      if (!sent) return;
      const { sendId } = sent;
      if (underWay?.sendId === sendId) underWay = undefined;
      getStore().dispatch(markStored({ sendId, stored: message }));
      settle(sendId, true);
      void tellOthersOf({ ...sent, stored: message });
      void sendNext();
    },
    /** Called when the services refuse a message. Other services don't say which one: they mean the one under way. */
    refused(event: SendEvent, sendId = underWay?.sendId) {
      const sent = waiting().find((one) => one.sendId === sendId);
      if (!sent) return;
      underWay = undefined;
      onRefused(event, sent.payload);
      getStore().dispatch(dropUnsent(sent.sendId));
      settle(sent.sendId, false);
      void sendNext();
    },
  };
}
