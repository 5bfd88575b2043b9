import { randomUUID } from 'expo-crypto';
import { useEffect, useEffectEvent, useId } from 'react';
import { notStored } from '@/components/feedback/snackbar';
import { useWorksOffline } from '@/navigation/offline';
import { useFocused } from '@/navigation/useFocused';
import { type Loaded, useLoaded } from '@/services/loading';
import type { RequestResult } from '@/services/requests';
import { useSignedInUserId } from '@/services/signedInUser';
import { draftOf, keepDraft, sendDraft, useDraftText, useSender } from './drafts';

export type Thread<Comment> = {
  comments: Loaded<Comment[]>;
  text: string;
  setText: (text: string) => void;
  send: () => void;
  sending: boolean;
};

type Requests<Comment> = {
  load: () => Promise<RequestResult<Comment[]>>;
  read: (body: Comment[]) => Comment[] | undefined;
  /** Sends a comment. A retry after a lost answer uses the same `saveId`, so that the services store the comment once. */
  post: (text: string, saveId: string) => Promise<RequestResult<unknown>>;
  /** Called when the comment is stored. */
  onSent?: () => void;
};

/**
 * Loads the comments on a record, and keeps the draft of the next one until it is stored. All components with the same thread
 * share the draft: a user who leaves while it is being sent, and returns, can't send it twice.
 */
export function useThread<Comment>(about: string, { load, read, post, onSent }: Requests<Comment>): Thread<Comment> {
  const key = `${useSignedInUserId()} ${about}`;
  const text = useDraftText(key);
  // A lost connection must not interrupt somebody who is writing.
  useWorksOffline(useFocused() && text !== '');
  const comments = useLoaded(about, load, read);
  const me = useId();
  const sender = useSender(key);

  const send = async () => {
    const { sent } = draftOf(key);
    const saveId = sent?.text === text ? sent.saveId : randomUUID();
    keepDraft(key, { text, sent: { text, saveId } });
    const { error } = await post(text, saveId);
    if (error) notStored('Error while sending a comment : ', error);
    else {
      const { text: latest } = draftOf(key);
      keepDraft(key, { text: latest === text ? '' : latest });
      onSent?.();
    }
    await comments.reload();
  };

  // The comments may have loaded before the services stored the one that another component was sending.
  const isSentElsewhere = sender !== undefined && sender !== me;
  const reload = useEffectEvent(() => void comments.reload());
  useEffect(() => (isSentElsewhere ? () => reload() : undefined), [isSentElsewhere]);

  return {
    comments,
    text,
    setText: (next) => keepDraft(key, { ...draftOf(key), text: next }),
    send: () => void sendDraft(key, me, send),
    sending: sender !== undefined,
  };
}
