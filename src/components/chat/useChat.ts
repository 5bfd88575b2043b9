import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import type { Chat } from '@/domain/chat/connection';
import type { ChatMessage } from '@/domain/chat/types';
import { useReturn } from '@/navigation/useArrival';
import { useWorksOffline } from '@/navigation/offline';
import { useFocused } from '@/navigation/useFocused';
import { roomsInSight } from '@/services/pushMessages';
import { useAppSelector } from '@/store';
import type { Draft } from '@/store/chat/types';

const noMessages: ChatMessage[] = [];

/** What is said in a room, for as long as it is shown: newest first, and whether the latest load failed. */
export function useRoom(chat: Chat, roomId: string) {
  const isFocused = useFocused();
  // What is written without a connection goes out by itself later.
  useWorksOffline(isFocused);
  const room = chat.roomOf(roomId);
  const { history, failed, isCurrent = false } = useSyncExternalStore(room.subscribe, room.get, room.get);
  useEffect(() => {
    const close = chat.open(roomId);
    // The system may end it there.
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
    // A browser's tab goes on behind others.
    const follow = (state?: string | null) => {
      if (state === 'background') roomsInSight.delete(roomId);
      else roomsInSight.set(roomId, () => chat.catchUp(roomId));
    };
    follow(AppState.currentState);
    const app = AppState.addEventListener('change', follow);
    return () => {
      app.remove();
      roomsInSight.delete(roomId);
    };
  }, [chat, roomId, isSeen]);
  useReturn(() => chat.catchUp(roomId));
  const [asksOlder, setAsksOlder] = useState(false);
  return {
    messages: history?.messages ?? noMessages,
    isLoaded: history !== undefined,
    /** On the screen, with all that was said. */
    isSeen,
    isWhole: history?.isWhole ?? false,
    failed,
    reload: () => chat.load(roomId),
    loadOlder() {
      if (asksOlder) return;
      setAsksOlder(true);
      void chat.loadOlder(roomId).then(() => setAsksOlder(false));
    },
  };
}

/** What is being written in a room; it stays there until it is sent. */
export function useDraft(chat: Chat, roomId: string): [Draft, (changes: Partial<Draft>) => void] {
  const draft = chat.draftOf(roomId);
  const shown = useSyncExternalStore(draft.subscribe, draft.get, draft.get);
  return [shown, (changes) => draft.set({ ...draft.get(), ...changes })];
}

export const useIsReady = ({ isReady }: Chat) => useSyncExternalStore(isReady.subscribe, isReady.get, isReady.get);

/** What was written in a room and hasn't arrived yet, oldest first. */
export function useUnsentIn(roomId: string) {
  const unsent = useAppSelector(({ chatReducer }) => chatReducer.unsent);
  return unsent.filter(({ payload, stored }) => payload.roomId === roomId && !stored);
}

/** Hears an event of the chat, as the screen stands then. */
export function useChatEvent<Name extends Parameters<Chat['on']>[0]>(chat: Chat, event: Name, heard: Parameters<typeof chat.on<Name>>[1]) {
  const hear = useEffectEvent(heard as (...given: never[]) => void);
  useEffect(() => chat.on(event, ((...given: never[]) => hear(...given)) as typeof heard), [chat, event]);
}
