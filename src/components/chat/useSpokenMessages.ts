import { useEffect, useEffectEvent, useRef } from 'react';
import { summaryOf } from '@/domain/chat/rules';
import { decryptTextMessage } from '@/domain/chat/tags';
import type { ChatMessage } from '@/domain/chat/types';
import { announce } from '@/platform/announce';
import { useSignedInUserId } from '@/services/signedInUser';
import { getNameByUserId } from '@/services/userLookup';

/** Returns a message as screen readers say it: "Meera Nair: The tiles have come". */
async function spoken(message: ChatMessage) {
  const [sender, ...tagged] = await Promise.all([message.sender, ...(message.userIds ?? [])].map(getNameByUserId));
  const pieces = decryptTextMessage(summaryOf(message), tagged.map((name) => name ?? ''));
  return `${sender ?? ''}: ${pieces.map(({ text }) => text).join('')}`;
}

/**
 * Has screen readers say what others write while the room is open. `messages` starts with the newest. The list of messages
 * can't be a live region: older ones would be read out as they load.
 */
export function useSpokenMessages(messages: readonly ChatMessage[], isSeen: boolean) {
  const userId = useSignedInUserId();
  const latest = useRef<string>(undefined);
  const newest = messages[0]?._id ?? '';
  const sayNew = useEffectEvent(() => {
    const before = latest.current;
    latest.current = newest;
    // Don't read out the messages that were there when the room opened.
    if (before === undefined) return;
    const known = messages.findIndex(({ _id }) => _id === before);
    const unheard = messages.slice(0, known < 0 ? 1 : known).filter(({ sender }) => sender !== userId);
    void Promise.all(unheard.toReversed().map(spoken)).then((texts) => texts.length > 0 && announce(texts.join('\n')));
  });
  useEffect(() => {
    if (isSeen) sayNew();
  }, [isSeen, newest]);
}
