import { randomUUID } from 'expo-crypto';
import { constants } from '@/services/constants';
import { DAY } from '@/services/days';
import { listOf } from '@/services/loading';
import { isTemporary, readAnswer, storesRetriesOnce } from '@/services/requests';
import { getState, getStore } from '@/store';
import { dropUnsent, keepUnsent, markSent, markStored } from '@/store/chat/actions';
import type { Draft, SendEvent, UnsentMessage } from '@/store/chat/types';
import { getMessages } from './requests';
import type { ChatMessage, ChatMessagePayload } from './types';

type Options = {
  /** Sends a message to the services. */
  emit: (message: UnsentMessage) => void;
  /** Whether there is a connection. */
  isReady: () => boolean;
  /** Returns when the services stored a room's latest message: '' for an empty room, undefined if the app doesn't know. */
  latestIn: (roomId: string) => string | undefined;
  /** Called when the services had stored a message before the connection broke, and the outbox has found it in its room. */
  onFound: (message: ChatMessage) => void;
  /** Notifies the other people in a room of a stored message. If it returns false, the outbox calls it again later. */
  onStored: (message: ChatMessage, sendId: string) => Promise<boolean>;
  /** Called when the services refuse a message. It leaves the outbox only afterwards: its text can be kept elsewhere first. */
  onRefused: (message: UnsentMessage) => void;
};

const unsent = () => getState().chatReducer.unsent;
const waiting = () => unsent().filter(({ stored }) => !stored);

/**
 * The messages that this device has written and the services have not confirmed. They are kept in the store, also through a
 * restart of the app, and go out one after another. A stored message stays until the others are notified of it.
 */
export function createOutbox({ emit, isReady, latestIn, onFound, onStored, onRefused }: Options) {
  /** The message that the outbox is sending. Each attempt makes a new object. */
  let underWay: { sendId: string; isEmitted: boolean } | undefined;
  let isTelling = false;
  /** By `sendId`: resolves the promise that `put` has returned. */
  const outcomes = new Map<string, (hasArrived: boolean) => void>();

  function settle(sendId: string, hasArrived: boolean) {
    outcomes.get(sendId)?.(hasArrived);
    outcomes.delete(sendId);
  }

  /**
   * Notifies the others of all stored messages that they were not notified of yet, one after another. Tries each for a day:
   * some services never accept it.
   */
  async function tellOthers() {
    if (isTelling) return;
    isTelling = true;
    const tried = new Set<string>();
    const nextToTell = () => unsent().find(({ sendId, stored }) => stored && !tried.has(sendId));
    for (let next = nextToTell(); next?.stored; next = nextToTell()) {
      const { sendId, stored, writtenAt } = next;
      tried.add(sendId);
      const areTold = await onStored(stored, sendId).catch(() => false);
      if (areTold || Date.now() - Date.parse(writtenAt) > DAY) getStore().dispatch(dropUnsent(sendId));
    }
    isTelling = false;
  }

  /**
   * A firm's own services confirm a message without its `sendId`. They mean the message that the app has sent last, because
   * it sends only one at a time.
   */
  const isAnswerTo = ({ sendId, payload }: UnsentMessage, message: ChatMessage) =>
    message.sendId
      ? message.sendId === sendId
      : underWay?.sendId === sendId && payload.senderId === message.sender && payload.roomId === message.room;

  /**
   * Looks whether the services have stored a message that the app has sent before, without getting a confirmation. Returns
   * null if they haven't, undefined if they can't be reached. Before the first attempt this function only keeps the time of
   * the room's latest message, to look among the later ones.
   */
  async function findStored(sent: UnsentMessage): Promise<ChatMessage | null | undefined> {
    const { sendId, payload, sentAfter } = sent;
    const keep = (latest: string) => {
      getStore().dispatch(markSent({ sendId, sentAfter: latest }));
      return null;
    };
    const latest = latestIn(payload.roomId);
    if (sentAfter === undefined && latest !== undefined) return keep(latest);
    const { data = [], error } = readAnswer(await getMessages(payload.roomId), listOf);
    if (error && isTemporary(error)) return undefined;
    if (sentAfter === undefined) return keep(data.at(-1)?.createdAt ?? '');
    return data.find((message) => message.createdAt > sentAfter && message.text === payload.text && isAnswerTo(sent, message)) ?? null;
  }

  async function sendNext() {
    const [next] = waiting();
    if (!next || !isReady() || underWay) return;
    const attempt = { sendId: next.sendId, isEmitted: false };
    underWay = attempt;
    if (!storesRetriesOnce(constants.CHAT_BASE)) {
      const stored = await findStored(next);
      if (underWay !== attempt) return;
      if (stored) return onFound(stored);
      if (stored === undefined) return void (underWay = undefined);
    }
    attempt.isEmitted = true;
    emit(next);
  }

  return {
    /** The rooms of the messages that are not stored yet. */
    rooms: () => new Set(waiting().map(({ payload }) => payload.roomId)),
    /** The message that was sent and not answered yet: another object after each attempt. */
    unanswered: () => (underWay?.isEmitted ? underWay : undefined),
    /**
     * Sends the next message, unless the app still waits for the answer to the last one. Call it again from time to time: it
     * gives up if the services can't be reached.
     */
    sendNext,
    /**
     * Keeps a message for `sendNext`. Resolves to true once the services have stored it, to false if they refuse it. `draft`
     * is what the user has typed, if that differs from the text of the message.
     */
    put(event: SendEvent, payload: ChatMessagePayload, draft?: Draft): Promise<boolean> {
      const sendId = randomUUID();
      getStore().dispatch(keepUnsent({ sendId, event, payload, draft, writtenAt: new Date().toISOString() }));
      return new Promise((resolve) => outcomes.set(sendId, resolve));
    },
    tellOthers,
    /** The connection is lost: `sendNext` will send the unconfirmed message again. */
    interrupted: () => void (underWay = undefined),
    /** Called when the services have stored a message, which may be somebody else's. */
    arrived(message: ChatMessage) {
      const sent = waiting().find((one) => isAnswerTo(one, message));
      if (!sent) return;
      underWay = undefined;
      getStore().dispatch(markStored({ sendId: sent.sendId, stored: message }));
      settle(sent.sendId, true);
      void tellOthers();
      void sendNext();
    },
    /**
     * Called when the services refuse a message. A firm's own services don't say which one: they mean the message that the
     * app has sent last.
     */
    refused(id: unknown) {
      const sent = waiting().find(({ sendId }) => sendId === id) ?? waiting().find(({ sendId }) => sendId === underWay?.sendId);
      if (!sent) return;
      underWay = undefined;
      onRefused(sent);
      getStore().dispatch(dropUnsent(sent.sendId));
      settle(sent.sendId, false);
      void sendNext();
    },
  };
}
