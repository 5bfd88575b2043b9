import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import type { Chat } from '@/domain/chat/connection';
import type { ChatMessage } from '@/domain/chat/types';
import { useAppReturn } from '@/navigation/useArrival';
import { useWorksOffline } from '@/navigation/offline';
import { useFocused } from '@/navigation/useFocused';
import { openRooms } from '@/services/pushMessages';
import { useAppSelector } from '@/store';
import type { Draft } from '@/store/chat/types';

const noMessages: ChatMessage[] = [];

/** Keeps a room open while its screen is mounted. Returns its messages, newest first, and whether the latest load failed. */
export function useRoom(chat: Chat, roomId: string) {
  const isFocused = useFocused();
  // Hides the notice of a lost connection: messages written offline are sent automatically later.
  useWorksOffline(isFocused);
  const room = chat.roomOf(roomId);
  const { history, failed, isCurrent = false } = useSyncExternalStore(room.subscribe, room.get, room.get);
  useEffect(() => {
    const close = chat.open(roomId);
    // Save the drafts when the app goes to the background, where the system may end it.
    const app = AppState.addEventListener('change', (state) => {
      if (state === 'background') chat.keepDrafts();
    });
    return () => {
      app.remove();
      close();
    };
  }, [chat, roomId]);
  const isSeen = isCurrent && isFocused;
  useEffect(() => {
    if (!isSeen) return undefined;
    // While a browser's tab is in the background, the user doesn't see the room, so it doesn't count as open.
    const follow = (state?: string | null) => {
      if (state === 'background') openRooms.delete(roomId);
      else openRooms.set(roomId, () => chat.catchUp(roomId));
    };
    follow(AppState.currentState);
    const app = AppState.addEventListener('change', follow);
    return () => {
      app.remove();
      openRooms.delete(roomId);
    };
  }, [chat, roomId, isSeen]);
  useAppReturn(() => chat.catchUp(roomId));
  return {
    messages: history?.messages ?? noMessages,
    isLoaded: history !== undefined,
    /** The room is on the screen, and its messages are up to date. */
    isSeen,
    hasFirstMessage: history?.hasFirstMessage ?? false,
    failed,
    reload: () => chat.load(roomId),
    loadOlder: () => chat.loadOlder(roomId),
  };
}

/** Returns the draft of a room, and a function that changes it. The draft is kept until it is sent. */
export function useDraft(chat: Chat, roomId: string): [Draft, (changes: Partial<Draft>) => void] {
  const draft = chat.draftOf(roomId);
  const shown = useSyncExternalStore(draft.subscribe, draft.get, draft.get);
  return [shown, (changes) => draft.set({ ...draft.get(), ...changes })];
}

export const useIsReady = ({ isReady }: Chat) => useSyncExternalStore(isReady.subscribe, isReady.get, isReady.get);

/** Returns the user's messages in a room that the services haven't stored yet, oldest first. */
export function useUnsentIn(roomId: string) {
  const unsent = useAppSelector(({ chatReducer }) => chatReducer.unsent);
  return unsent.filter(({ payload, stored }) => payload.roomId === roomId && !stored);
}

/** Calls `heard` each time that the chat reports `event`, with the latest props and state of the component. */
export function useChatEvent<Name extends Parameters<Chat['on']>[0]>(chat: Chat, event: Name, heard: Parameters<typeof chat.on<Name>>[1]) {
  const hear = useEffectEvent(heard as (...given: never[]) => void);
  useEffect(() => chat.on(event, ((...given: never[]) => hear(...given)) as typeof heard), [chat, event]);
}
