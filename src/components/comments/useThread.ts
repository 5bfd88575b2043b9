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
  /** The id makes a comment count once that is sent again after a lost answer. */
  post: (text: string, saveId: string) => Promise<RequestResult<unknown>>;
  /** The comment is stored. */
  onSent?: () => void;
};

// What is typed lives on when its row has scrolled away or its screen is closed.
const typed = new Map<string, string>();

/** What could not be stored, as far as anybody knows. Another text is another comment: the first may have arrived. */
const tried = new Map<string, { text: string; saveId: string }>();

/** The comments on one thing, and the one being written: it stays until it is stored. */
export function useThread<Comment>(about: string, { load, read, post, onSent }: Requests<Comment>): Thread<Comment> {
  const draft = `${useSignedInUserId()} ${about}`;
  const [text, setShown] = useState(() => typed.get(draft) ?? '');
  const comments = useLoaded(about, load, read);
  const setText = (next: string) => {
    setShown(next);
    if (next) typed.set(draft, next);
    else typed.delete(draft);
  };
  const [send, sending] = useAction(async () => {
    const last = tried.get(draft);
    const saveId = last?.text === text ? last.saveId : randomUUID();
    tried.set(draft, { text, saveId });
    const { error } = await post(text, saveId);
    if (!error) tried.delete(draft);
    if (error) notStored('Error while sending a comment : ', error);
    else {
      if (typed.get(draft) === text) setText('');
      onSent?.();
    }
    await comments.reload();
  });
  return { comments, text, setText, send: () => void send(), sending };
}
