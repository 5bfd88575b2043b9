import { randomUUID } from 'expo-crypto';
import { useState } from 'react';
import { notStored } from '@/components/feedback/snackbar';
import { type Loaded, useAction, useLoaded } from '@/services/loading';
import type { RequestResult } from '@/services/requests';
import { useSignedInUserId } from '@/services/signedInUser';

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

// Drafts by user and thread. They outlive the component, whose row may scroll away or whose screen may close.
const drafts = new Map<string, string>();

/**
 * Comments whose sending failed, by draft. A retry of the same text uses the same `saveId`. A changed text gets a new one:
 * the first comment may have been stored.
 */
const failedComments = new Map<string, { text: string; saveId: string }>();

/** Loads the comments on a record, and keeps the draft of the next one until it is stored. */
export function useThread<Comment>(about: string, { load, read, post, onSent }: Requests<Comment>): Thread<Comment> {
  const draft = `${useSignedInUserId()} ${about}`;
  const [text, setShown] = useState(() => drafts.get(draft) ?? '');
  const comments = useLoaded(about, load, read);
  const setText = (next: string) => {
    setShown(next);
    if (next) drafts.set(draft, next);
    else drafts.delete(draft);
  };
  const [send, sending] = useAction(async () => {
    const last = failedComments.get(draft);
    const saveId = last?.text === text ? last.saveId : randomUUID();
    failedComments.set(draft, { text, saveId });
    const { error } = await post(text, saveId);
    if (!error) failedComments.delete(draft);
    if (error) notStored('Error while sending a comment : ', error);
    else {
      if (drafts.get(draft) === text) setText('');
      onSent?.();
    }
    await comments.reload();
  });
  return { comments, text, setText, send: () => void send(), sending };
}
