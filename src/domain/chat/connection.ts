import { io } from 'socket.io-client';
import { constants } from '@/services/constants';
import { withDefaults } from '@/services/answerDefaults';
import { logFailure, readAnswer } from '@/services/requests';
import { listOf } from '@/services/loading';
import { afterPaint, every } from '@/services/timing';
import { createObservable } from '@/services/observable';
import { getState, getStore } from '@/store';
import { keepDraft } from '@/store/chat/actions';
import type { Draft, SendEvent } from '@/store/chat/types';
import { type History, merge, withLatest, withOlder } from './history';
import { createOutbox } from './outbox';
import { getMessages } from './requests';
import type { ChatMessage, ChatMessagePayload } from './types';

/** What the services tell besides messages. */
type ChatEvents = {
  changeRoomSuccessful: (index: number) => void;
  changeRoomError: () => void;
  deleteroomsuccessful: (told: { projectId: string; roomId: string }) => void;
  removeMemberSuccessful: (told: { removedMemberId: string; roomId: string }) => void;
  messageDeletedSuccessfully: (message: ChatMessage) => void;
};

type Options = {
  /** An arrived message of this device. Says whether the others know of it now; if not, it is called again later. */
  onStored: (message: ChatMessage, sendId: string) => Promise<boolean>;
  /** The services refused a message, whose text is back in its room, or a room. */
  onRefused: (what: SendEvent | 'room') => void;
};

type RoomState = {
  history?: History;
  /** Told before the history was there, which may have been read earlier. */
  early?: ChatMessage[];
  failed: boolean;
  /** The history has what was said while the room was closed, or the connection lost. */
  isCurrent?: boolean;
};

const PATIENCE = 10_000;
const LATELY = 3000;
/** In characters. The services end a connection that brings more, and it would be sent again and again. */
const LONGEST = 300_000;
const successes = ['newMessageSuccessful', 'newReplySuccessful', 'newFileSuccessful'] as const;
const sends: SendEvent[] = ['newMessage', 'newReply', 'newFile'];
const attached = ['fileLink', 'attachedMom', 'attachedQuotation'] as const;
const nothing: RoomState = { failed: false };
const noDraft: Draft = { text: '' };

const signedIn = () => getState().userInfoReducer.userInfo.data;

export type Chat = ReturnType<typeof createChat>;

/**
 * A connection to the chat that outlives screens. It is there while a room is open, and until all that was written has
 * arrived: messages go out one after another, in order, and again after every break, under the same id.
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
  /** Rooms that were opened, and not asked about yet. */
  const fresh = new Set<string>();
  /** Of rooms that were opened before there was a connection. */
  const loadings = new Map<string, Promise<void>>();
  /** When a message came in last. */
  let heardAt = 0;
  let token: string | undefined;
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

  /** Whoever has just come in may have missed what was said on the way. */
  async function join(roomId: string, loading?: Promise<void>) {
    // Other services don't answer it: the app then loads the messages without knowing whether there are new ones.
    const newest = await socket.timeout(LATELY).emitWithAck('joinChat', roomId).catch(() => undefined);
    // The connection is gone again; the next one begins anew.
    if (newest === undefined && !socket.connected) return;
    await loading;
    const { history, failed } = roomOf(roomId).get();
    if (!loading || failed || (history?.messages[0]?._id ?? null) !== newest) await load(roomId);
  }

  function told(message: ChatMessage) {
    heardAt = Date.now();
    const room = rooms.get(message.room);
    if (!room) return;
    const { history, early = [], ...state } = room.get();
    if (history) room.set({ ...state, history: { ...history, messages: merge(history.messages, [message]) } });
    else room.set({ ...state, early: [...early, message] });
    // There is a connection again.
    if (state.failed && opened.has(message.room)) void load(message.room);
  }

  /** The services have stored a message: its room shows it, and the outbox learns of it in case this device wrote it. */
  function stored(message: ChatMessage) {
    told(message);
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
      return (history?.messages[0] ?? early?.at(-1))?.createdAt;
    },
    onFound: stored,
    onStored,
    onRefused(event, { roomId, text, ...content }) {
      // Who sends files or records still has them before them.
      if (!attached.some((kind) => content[kind])) {
        const draft = draftOf(roomId);
        draft.set({ ...draft.get(), text: draft.get().text ? `${text}\n${draft.get().text}` : text });
        keepDraftOf(roomId);
      }
      onRefused(event);
    },
  });

  socket.on('connect', () => {
    socket.emit('setup', signedIn());
    for (const roomId of opened.keys()) {
      void join(roomId, loadings.get(roomId));
      loadings.delete(roomId);
    }
    // Other services confirm a message only to the people in its room. So the app also enters rooms that nobody has
    // opened, when messages for them are still to be sent.
    for (const roomId of outbox.rooms()) if (!opened.has(roomId)) socket.emit('joinChat', roomId);
  });
  socket.on('joined', () => {
    // Other services also answer each "joinChat" with it, or nothing but that.
    if (isReady.get()) return;
    isReady.set(true);
    outbox.tellOthers();
    void outbox.sendNext();
  });
  socket.on('disconnect', () => {
    outbox.interrupted();
    isReady.set(false);
    [...opened.keys()].forEach(fallBehind);
  });
  socket.on('error', () => onRefused('room'));
  for (const event of successes) {
    socket.on(event, (message: ChatMessage) => {
      const [whole] = withDefaults('/rooms/getAllMessagesOfRoom', [message]) as ChatMessage[];
      stored(whole);
    });
  }
  for (const event of sends) socket.on(`${event}Error`, (sendId?: string | null) => outbox.refused(event, sendId ?? undefined));
  socket.on('messageDeletedSuccessfully', (deleted: Pick<ChatMessage, 'room'> & Partial<ChatMessage>) => {
    const known = roomOf(deleted.room).get().history?.messages.find(({ _id }) => _id === deleted._id);
    if (known) told({ ...known, ...deleted, isDeleted: true });
    // Other services only name the room, not the message.
    else void load(deleted.room);
  });

  /** Nobody finds what another user has read or begun to write. Until then, screens that a sign-out closes still keep it. */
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

  /** Connected for as long as anybody needs it, as who is signed in. */
  function follow() {
    checkUser();
    const isNeeded = running && signedIn() !== undefined && (opened.size > 0 || !outbox.isEmpty());
    if (isNeeded && !socket.active) socket.connect();
    else if (!isNeeded && socket.active) socket.disconnect();
  }

  return {
    isReady,
    /** For as long as the app runs with somebody signed in. */
    start() {
      running = true;
      const unsubscribe = getStore().subscribe(follow);
      follow();
      let last: ReturnType<typeof outbox.underWay>;
      // A connection can be dead long before anybody notices.
      const stopWatching = every(PATIENCE, () => {
        const underWay = outbox.underWay();
        if (underWay && underWay === last) socket.disconnect().connect();
        last = underWay;
        follow();
        keepDrafts();
        outbox.tellOthers();
      });
      return () => {
        running = false;
        unsubscribe();
        stopWatching();
        socket.disconnect();
      };
    },
    /** Hears what is said in a room, until the returned function is called. */
    open(roomId: string) {
      checkUser();
      const count = opened.get(roomId) ?? 0;
      opened.set(roomId, count + 1);
      if (count === 0) fresh.add(roomId);
      afterPaint(() => {
        if (!fresh.delete(roomId) || !opened.has(roomId)) return;
        // Not only once it has come in: the connection may be dead.
        const loading = load(roomId);
        if (socket.connected) void join(roomId, loading);
        else loadings.set(roomId, loading);
        follow();
      });
      return () => {
        const left = (opened.get(roomId) ?? 1) - 1;
        if (left > 0) opened.set(roomId, left);
        else {
          opened.delete(roomId);
          loadings.delete(roomId);
          fallBehind(roomId);
          // Other services confirm a message only to the people in its room: the app stays there until then.
          if (socket.connected && !outbox.rooms().has(roomId)) socket.emit('leaveChat', roomId);
        }
        keepDraftOf(roomId);
        // Whoever goes to another channel closes the first before the next one opens, and goes on by the same connection.
        queueMicrotask(follow);
      };
    },
    roomOf,
    draftOf,
    /** What is being written stays through a restart. */
    keepDrafts,
    load,
    /** For when something was said that may not have come in: a connection can be dead long before anybody notices. */
    catchUp(roomId: string) {
      const loading = Date.now() - heardAt < LATELY ? Promise.resolve() : load(roomId);
      if (socket.connected) void join(roomId, loading);
    },
    loadOlder(roomId: string) {
      const { history } = roomOf(roomId).get();
      return history && !history.isWhole ? load(roomId, history.messages.at(-1)?._id) : Promise.resolve();
    },
    /** It goes out as soon as there is a connection. Gives whether it has arrived, or was refused. */
    send(event: SendEvent, payload: Omit<ChatMessagePayload, 'senderId'>): Promise<boolean> {
      if (JSON.stringify(payload).length > LONGEST) {
        onRefused(event);
        return Promise.resolve(false);
      }
      const outcome = outbox.put(event, { senderId: signedIn()?._id ?? '', ...payload });
      // What has gone out must not stand in the field again after a restart.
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
