import { useSyncExternalStore } from 'react';
import { listenToOtherTabs } from '@/platform/otherTabs';
import { storage } from '@/platform/storage';
import { latestWrite } from '@/services/latestWrite';
import { createObservable } from '@/services/observable';

const RECORD = 'unsentComments';

/** A comment that a user has begun to write. */
type CommentDraft = {
  text: string;
  /** The text that the app last sent without getting an answer, and the id of that request. */
  sent?: { text: string; saveId: string };
};

type Drafts = Record<string, CommentDraft | undefined>;

const noDraft: CommentDraft = { text: '' };
const drafts = createObservable<Drafts>({});
const save = latestWrite(storage, RECORD);

/** For each draft, the component that is sending it. */
const senders = createObservable<Record<string, string | undefined>>({});

/** Loads the comments that were begun when the app ended. Ignores unreadable data, so that the app can always start. */
export async function restoreComments() {
  try {
    drafts.set(JSON.parse((await storage.getItem(RECORD)) ?? '{}') as Drafts);
  } catch {
    drafts.set({});
  }
}

// Each tab stores the drafts of all tabs. Without this, one would delete what the user has typed in another.
listenToOtherTabs(RECORD, () => void restoreComments());

export const draftOf = (key: string) => drafts.get()[key] ?? noDraft;

/** Stores a draft, or removes it if its text is empty. */
export function keepDraft(key: string, draft: CommentDraft) {
  drafts.set({ ...drafts.get(), [key]: draft.text === '' ? undefined : draft });
  save(() => JSON.stringify(drafts.get()));
}

export const useDraftText = (key: string) => useSyncExternalStore(drafts.subscribe, () => draftOf(key).text);

export const useSender = (key: string) => useSyncExternalStore(senders.subscribe, () => senders.get()[key]);

/** Runs `send` for a component, unless another one is still sending this draft. */
export async function sendDraft(key: string, sender: string, send: () => Promise<unknown>) {
  if (senders.get()[key]) return;
  senders.set({ ...senders.get(), [key]: sender });
  await send().finally(() => senders.set({ ...senders.get(), [key]: undefined }));
}
