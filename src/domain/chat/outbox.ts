import { randomUUID } from 'expo-crypto';
import { getState, getStore } from '@/store';
import { dropUnsent, keepUnsent, markStored } from '@/store/chat/actions';
import type { SendEvent, UnsentMessage } from '@/store/chat/types';
import type { ChatMessage, ChatMessagePayload } from './types';

type Options = {
  /** Sends a message to the services. */
  emit: (message: UnsentMessage) => void;
  /** Whether there is a connection. */
  isReady: () => boolean;
  /** Tells the others of a stored message; gives whether they know of it now. If not, the outbox calls it again later. */
  onStored: (message: ChatMessage, sendId: string) => Promise<boolean>;
  /** The services refused a message. It leaves the outbox only afterwards, so that its text can be kept elsewhere first. */
  onRefused: (event: SendEvent, payload: ChatMessagePayload) => void;
};

const unsent = () => getState().chatReducer.unsent;
const waiting = () => unsent().filter(({ stored }) => !stored);

/**
 * The messages that this device has written and the services have not confirmed. They are kept in the store, also through
 * a restart of the app, and go out one after another. A message leaves the outbox when it is stored and the others were told.
 */
export function createOutbox({ emit, isReady, onStored, onRefused }: Options) {
  /** The message that was sent and not answered yet. */
  let underWay: string | undefined;
  const telling = new Set<string>();
  /** By message, who waits to hear whether it arrived. */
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

  function sendNext() {
    const [next] = waiting();
    if (!next || !isReady() || underWay) return;
    underWay = next.sendId;
    emit(next);
  }

  return {
    isEmpty: () => unsent().length === 0,
    underWay: () => underWay,
    sendNext,
    /** Keeps a message for `sendNext`. Gives true once the services have stored it, and false if they refuse it. */
    put(event: SendEvent, payload: ChatMessagePayload): Promise<boolean> {
      const sendId = randomUUID();
      getStore().dispatch(keepUnsent({ sendId, event, payload, writtenAt: new Date().toISOString() }));
      return new Promise((resolve) => outcomes.set(sendId, resolve));
    },
    /** Tells the others of all stored messages that they have not heard of. */
    tellOthers: () => unsent().forEach((one) => void tellOthersOf(one)),
    /** The connection is lost: what was under way is sent again. */
    interrupted: () => void (underWay = undefined),
    /** The services have stored a message; it may be somebody else's. */
    arrived(message: ChatMessage) {
      const { sendId } = message;
      const sent = unsent().find((one) => one.sendId === sendId);
      if (!sendId || !sent) return;
      if (underWay === sendId) underWay = undefined;
      getStore().dispatch(markStored({ sendId, stored: message }));
      settle(sendId, true);
      void tellOthersOf({ ...sent, stored: message });
      sendNext();
    },
    refused(event: SendEvent, sendId: string | null) {
      const sent = waiting().find((one) => one.sendId === sendId);
      if (!sent) return;
      underWay = undefined;
      onRefused(event, sent.payload);
      getStore().dispatch(dropUnsent(sent.sendId));
      settle(sent.sendId, false);
      sendNext();
    },
  };
}
