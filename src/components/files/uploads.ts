import { useSyncExternalStore } from 'react';
import { askToRetry, pickAndStore, type StoreOptions } from '@/components/attachments/pickFile';
import { notStoredOrConflict } from '@/components/feedback/snackbar';
import { pickDocument } from '@/platform/documentPicker';
import type { StoredFile } from '@/platform/pickedFile';
import type { RequestResult } from '@/services/requests';
import { createObservable } from '@/services/observable';

/**
 * The names of the files that are uploading. They are kept outside the screens: a large drawing is often still uploading
 * when the user has left its folder.
 */
const runningUploads = createObservable<readonly string[]>([]);

export const useUploads = () => useSyncExternalStore(runningUploads.subscribe, runningUploads.get, runningUploads.get);

/** Shows a file as uploading. Returns the function that ends this. */
export function showUpload(name: string): () => void {
  runningUploads.set([...runningUploads.get(), name]);
  return () => runningUploads.set(runningUploads.get().toSpliced(runningUploads.get().indexOf(name), 1));
}

type SaveRequests<Saved> = {
  /** Adds the uploaded file to the project. May be called several times. */
  save: () => Promise<RequestResult<Saved>>;
  /** Looks for the uploaded file among those of the project. */
  find: () => Promise<Saved | undefined>;
};

/**
 * Saves the record of an uploaded file. After a lost connection or a server error the user can retry, but not after a
 * refusal. Returns undefined if the file was not saved.
 */
async function saveWithRetry<Saved>(saving: SaveRequests<Saved>): Promise<{ saved: Saved } | undefined> {
  const { data, error } = await saving.save();
  if (!error) return { saved: data };
  if ((error.response?.status ?? 500) < 500) {
    notStoredOrConflict('File not saved : ', error, undefined, 'The folder is gone');
    return undefined;
  }
  if (!(await askToRetry())) return undefined;
  // The services may have saved the file although their answer was lost. Look for it first: a firm's own services would
  // save it twice.
  const saved = error.mayBeStored ? await saving.find() : undefined;
  return saved ? { saved } : saveWithRetry(saving);
}

/** Lets the user pick a file, uploads it and adds it to a project. Returns undefined if it was not added. */
export async function uploadFile<Saved>(
  saving: (file: StoredFile) => SaveRequests<Saved>,
  storing: Pick<StoreOptions, 'keyPrefix' | 'send'> = {},
): Promise<{ saved: Saved } | undefined> {
  let ended = () => {};
  const pick = async () => {
    const [file] = await pickDocument();
    ended = showUpload(file.name);
    return [file];
  };
  const [stored] = await pickAndStore(pick, storing);
  const result = stored && (await saveWithRetry(saving(stored)));
  ended();
  return result;
}
