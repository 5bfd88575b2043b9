import { io } from 'socket.io-client';
import { constants } from '@/services/constants';
import { withDefaults } from '@/services/answerDefaults';
import { listenToEndedSession, logFailure, readAnswer } from '@/services/requests';
import { listOf } from '@/services/loading';
import { after, afterPaint, every } from '@/services/timing';
import { createObservable } from '@/services/observable';
import { getState, getStore } from '@/store';
import { keepDraft } from '@/store/chat/actions';
import type { Draft, SendEvent } from '@/store/chat/types';
import { type History, merge, withLatest, withOlder } from './history';
import { createOutbox } from './outbox';
import { getMessages } from './requests';
import { withRefused } from './refusedDrafts';
import type { ChatMessage, ChatMessagePayload } from './types';

/** The events that the services send besides new messages, each with the type of its listener. */
type ChatEvents = {
  changeRoomSuccessful: (index: number) => void;
  changeRoomError: () => void;
  deleteroomsuccessful: (deleted: { projectId: string; roomId: string }) => void;
  removeMemberSuccessful: (removed: { removedMemberId: string; roomId: string }) => void;
  messageDeletedSuccessfully: (message: ChatMessage) => void;
  deleteMessageError: () => void;
};

type Options = {
  /**
   * Notifies the other people in a room of a message that this device has sent. If it returns false, the outbox calls it
   * again.
   */
  onStored: (message: ChatMessage, sendId: string) => Promise<boolean>;
  /** Tells the user that the services refused a message, or with "room" that they refused to open a room. */
  onRefused: (what: SendEvent | 'room') => void;
};

type RoomState = {
  history?: History;
  /** Messages that arrived while the history was loading. The loaded history may lack them. */
  early?: ChatMessage[];
  failed: boolean;
  /** Whether the history includes the messages that were sent while the room was closed or the connection was lost. */
  isCurrent?: boolean;
};

const CHECK_INTERVAL = 10_000;
const JOIN_TIMEOUT = 3000;
const OLDER_RETRY = 3000;
/** The longest message, in characters. The services close the connection on a longer one, and the app would retry forever. */
const LONGEST = 300_000;
const successes = ['newMessageSuccessful', 'newReplySuccessful', 'newFileSuccessful'] as const;
const errors = ['newMessageError', 'newReplyError', 'newFileError'] as const;
const attached = ['fileLink', 'attachedMom', 'attachedQuotation'] as const;
const nothing: RoomState = { failed: false };
const noDraft: Draft = { text: '' };

/** Fills in the missing fields of a message from an event, with the same defaults as in a loaded history. */
const withMessageDefaults = (message: ChatMessage) => (withDefaults('/rooms/getAllMessagesOfRoom', [message]) as ChatMessage[])[0];

const signedIn = () => getState().userInfoReducer.userInfo.data;

export type Chat = ReturnType<typeof createChat>;

/**
 * Creates a connection to the chat that all screens share. It is open while a room is open or a message is unsent. After a
 * lost connection, messages go out again under the same id, so that the services store each only once.
 */
export function createChat({ onStored, onRefused }: Options) {
  const socket = io(constants.CHAT_BASE, {
    autoConnect: false,
    forceNew: true,
    transports: ['websocket'],
    reconnectionDelayMax: 5000,
    auth: (answer) => answer({ token: signedIn()?.accessToken }),
  });
  const isReady = createObservable(false);
  const rooms = new Map<string, ReturnType<typeof createObservable<RoomState>>>();
  const drafts = new Map<string, ReturnType<typeof createObservable<Draft>>>();
  const opened = new Map<string, number>();
  /** Rooms that a screen has just opened, whose messages are not requested yet. */
  const notYetRequested = new Set<string>();
  /** By room: the pending request for its messages, if the room was opened without a connection. */
  const pendingLoads = new Map<string, Promise<void>>();
  /**
   * Rooms whose older messages are being requested. A second request would bring the same ones, and `withOlder` would take
   * them for the first of the room.
   */
  const loadingOlder = new Set<string>();
  /** When the latest message arrived. */
  let lastMessageAt = 0;
  let token: string | undefined;
  /** The token of a session that was ended elsewhere. */
  let endedToken: string | undefined;
  let running = false;

  const roomOf = (roomId: string) => {
    const room = rooms.get(roomId) ?? createObservable(nothing);
    rooms.set(roomId, room);
    return room;
  };
  const fallBehind = (roomId: string) => roomOf(roomId).set({ ...roomOf(roomId).get(), isCurrent: false });
  const draftOf = (roomId: string) => {
    const draft = drafts.get(roomId) ?? createObservable(getState().chatReducer.drafts[roomId] ?? noDraft);
    drafts.set(roomId, draft);
    return draft;
  };

  async function load(roomId: string, before?: string) {
    const mine = token;
    const { data, error } = readAnswer(await getMessages(roomId, before), listOf);
    if (mine !== token) return;
    const room = roomOf(roomId);
    const { history, early } = room.get();
    if (error) {
      logFailure('Error while loading messages : ', error);
      room.set({ ...room.get(), failed: true });
    } else {
      const latest = before && history ? withOlder(history, data) : withLatest(history, data);
      const isCurrent = before ? room.get().isCurrent : opened.has(roomId);
      room.set({ history: early ? { ...latest, messages: merge(latest.messages, early) } : latest, failed: false, isCurrent });
    }
  }

  function loadOlder(roomId: string) {
    const { history } = roomOf(roomId).get();
    if (!history || history.hasFirstMessage || loadingOlder.has(roomId)) return;
    loadingOlder.add(roomId);
    void load(roomId, history.messages.at(-1)?._id).finally(() => {
      if (!roomOf(roomId).get().failed) return void loadingOlder.delete(roomId);
      // A reader at the oldest loaded message can't scroll further, so the screen won't ask again. Keep the room in the set
      // until the retry: otherwise each scroll in between would start a row of retries of its own.
      after(OLDER_RETRY, () => {
        loadingOlder.delete(roomId);
        if (opened.has(roomId)) loadOlder(roomId);
      });
    });
  }

  /** Enters a room, so that the services send its new messages. Loads those that were sent just before. */
  async function join(roomId: string, loading?: Promise<void>) {
    // The services answer with the id of the room's latest message. A firm's own services don't answer: then always load.
    const newest = await socket.timeout(JOIN_TIMEOUT).emitWithAck('joinChat', roomId).catch(() => undefined);
    // The connection is lost again. The next "connect" event enters the room once more.
    if (newest === undefined && !socket.connected) return;
    await loading;
    const { history, failed } = roomOf(roomId).get();
    if (!loading || failed || (history?.messages[0]?._id ?? null) !== newest) await load(roomId);
  }

  function showMessage(message: ChatMessage) {
    lastMessageAt = Date.now();
    const room = rooms.get(message.room);
    if (!room) return;
    const { history, early = [], ...state } = room.get();
    if (history) room.set({ ...state, history: { ...history, messages: merge(history.messages, [message]) } });
    else room.set({ ...state, early: [...early, message] });
    // Loading this room has failed before. The new message shows that there is a connection again, so retry.
    if (state.failed && opened.has(message.room)) void load(message.room);
  }

  /**
   * Called when the services have stored a message. Shows it in its room, and tells the outbox, because this device may
   * have sent it.
   */
  function stored(message: ChatMessage) {
    showMessage(message);
    outbox.arrived(message);
  }

  const keepDraftOf = (roomId: string) => {
    const draft = draftOf(roomId).get();
    if (draft !== (getState().chatReducer.drafts[roomId] ?? noDraft)) getStore().dispatch(keepDraft({ roomId, draft }));
  };
  const keepDrafts = () => [...drafts.keys()].forEach(keepDraftOf);

  const outbox = createOutbox({
    emit: ({ event, payload, sendId }) => socket.emit(event, payload, sendId),
    isReady: isReady.get,
    latestIn(roomId) {
      const { history, early } = roomOf(roomId).get();
      return (history?.messages[0] ?? early?.at(-1))?.createdAt ?? (history && '');
    },
    onFound: stored,
    onStored,
    onRefused({ event, payload: { roomId, text, ...content }, draft }) {
      // Only plain messages go back into the input field. The screen that sends files keeps their caption, and the text
      // that goes with minutes or quotations isn't the user's own.
      if (!attached.some((kind) => content[kind])) {
        draftOf(roomId).set(withRefused(draftOf(roomId).get(), draft ?? { text }));
        keepDraftOf(roomId);
      }
      onRefused(event);
    },
  });

  socket.on('connect', () => {
    socket.emit('setup', signedIn());
    for (const roomId of opened.keys()) {
      void join(roomId, pendingLoads.get(roomId));
      pendingLoads.delete(roomId);
    }
    // A firm's own services confirm a message only to the people in its room: also enter closed rooms with unsent messages.
    for (const roomId of outbox.rooms()) if (!opened.has(roomId)) socket.emit('joinChat', roomId);
  });
  socket.on('joined', () => {
    // A firm's own services may send "joined" after each "joinChat", and not after "setup". Only the first "joined" counts.
    if (isReady.get()) return;
    isReady.set(true);
    // A firm's own services may admit nobody to a room before they have answered "setup": enter all rooms again.
    for (const roomId of new Set([...opened.keys(), ...outbox.rooms()])) socket.emit('joinChat', roomId);
    void outbox.tellOthers();
    void outbox.sendNext();
  });
  socket.on('disconnect', (reason) => {
    outbox.interrupted();
    isReady.set(false);
    [...opened.keys()].forEach(fallBehind);
    // The services close the connection when the session was ended elsewhere. They also refuse this request then, and the
    // app asks the user to sign in again.
    if (reason === 'io server disconnect') for (const roomId of opened.keys()) void load(roomId);
  });
  socket.on('error', () => onRefused('room'));
  for (const event of successes) socket.on(event, (message: ChatMessage) => stored(withMessageDefaults(message)));
  for (const event of errors) socket.on(event, outbox.refused);
  socket.on('messageDeletedSuccessfully', (deleted: ChatMessage) => {
    const known = roomOf(deleted.room).get().history?.messages.find(({ _id }) => _id === deleted._id);
    if (known) showMessage({ ...known, ...withMessageDefaults(deleted), isDeleted: true });
    // A firm's own services name only the room, not the message.
    else if (opened.has(deleted.room)) void load(deleted.room);
  });

  /**
   * Clears the messages and drafts of the previous user once another one has signed in. Not at the sign-out itself: the
   * screens that it closes still store their drafts.
   */
  function checkUser() {
    const latest = signedIn()?.accessToken;
    if (!latest || token === latest) return;
    if (token) {
      socket.disconnect();
      rooms.clear();
      drafts.clear();
    }
    token = latest;
  }

  /** Connects while a room is open or a message is unsent, and disconnects otherwise. */
  function updateConnection() {
    checkUser();
    const isSignedIn = signedIn() !== undefined && token !== endedToken;
    const isNeeded = running && isSignedIn && (opened.size > 0 || outbox.rooms().size > 0);
    if (isNeeded && !socket.active) socket.connect();
    else if (!isNeeded && socket.active) socket.disconnect();
  }

  return {
    isReady,
    /** Lets the chat connect whenever it needs to, until the returned function is called at the sign-out. */
    start() {
      running = true;
      const unsubscribe = getStore().subscribe(updateConnection);
      const stopListening = listenToEndedSession(() => {
        endedToken = signedIn()?.accessToken;
        updateConnection();
      });
      updateConnection();
      let last: ReturnType<typeof outbox.unanswered>;
      // A dead connection may not report that it is lost. Reconnect if a message gets no answer for a whole interval.
      const stopWatching = every(CHECK_INTERVAL, () => {
        const unanswered = outbox.unanswered();
        if (unanswered && unanswered === last) socket.disconnect().connect();
        last = unanswered;
        updateConnection();
        keepDrafts();
        void outbox.tellOthers();
        void outbox.sendNext();
      });
      return () => {
        running = false;
        unsubscribe();
        stopListening();
        stopWatching();
        socket.disconnect();
      };
    },
    /** Opens a room: loads its messages and receives new ones until the returned function is called. */
    open(roomId: string) {
      checkUser();
      const count = opened.get(roomId) ?? 0;
      opened.set(roomId, count + 1);
      if (count === 0) notYetRequested.add(roomId);
      afterPaint(() => {
        if (!notYetRequested.delete(roomId) || !opened.has(roomId)) return;
        // Load the messages without waiting for `join`: the connection may be dead.
        const loading = load(roomId);
        if (socket.connected) void join(roomId, loading);
        else pendingLoads.set(roomId, loading);
        updateConnection();
      });
      return () => {
        const left = (opened.get(roomId) ?? 1) - 1;
        if (left > 0) opened.set(roomId, left);
        else {
          opened.delete(roomId);
          pendingLoads.delete(roomId);
          fallBehind(roomId);
          // A firm's own services confirm a message only to the people in its room: stay in it while one is unsent.
          if (socket.connected && !outbox.rooms().has(roomId)) socket.emit('leaveChat', roomId);
        }
        keepDraftOf(roomId);
        // A user who switches channels closes one room before the next opens: keep the connection until then.
        queueMicrotask(updateConnection);
      };
    },
    roomOf,
    draftOf,
    /** Stores all drafts, so that they survive a restart of the app. */
    keepDrafts,
    load,
    /** Loads messages that a dead connection may have missed, for example after a push message. */
    catchUp(roomId: string) {
      const loading = Date.now() - lastMessageAt < JOIN_TIMEOUT ? Promise.resolve() : load(roomId);
      if (socket.connected) void join(roomId, loading);
    },
    loadOlder,
    /**
     * Sends a message as soon as there is a connection. Resolves to true once it is stored, to false if it is refused. Pass
     * `draft` if the user has typed more than the text: it returns to the field with a refused message.
     */
    send(event: SendEvent, payload: Omit<ChatMessagePayload, 'senderId'>, draft?: Draft): Promise<boolean> {
      if (JSON.stringify(payload).length > LONGEST) {
        onRefused(event);
        return Promise.resolve(false);
      }
      const outcome = outbox.put(event, { senderId: signedIn()?._id ?? '', ...payload }, draft);
      // The input field is empty by now. Store that too, or the sent text would be back in it after a restart.
      keepDraftOf(payload.roomId);
      void outbox.sendNext();
      return outcome;
    },
    emit: (event: 'changeRoom' | 'leaveChat' | 'deleteMessage' | 'removeMember' | 'deleteRoom', ...given: unknown[]) =>
      void socket.emit(event, ...given),
    on<Name extends keyof ChatEvents>(event: Name, heard: ChatEvents[Name]) {
      socket.on(event as string, heard);
      return () => void socket.off(event as string, heard);
    },
  };
}
