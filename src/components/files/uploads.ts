import { useSyncExternalStore } from 'react';
import { askToRetry, pickAndStore, type Storing } from '@/components/attachments/pickFile';
import { notStoredOrConflict } from '@/components/feedback/snackbar';
import { pickDocument } from '@/platform/documentPicker';
import type { StoredFile } from '@/platform/pickedFile';
import type { RequestResult } from '@/services/requests';
import { createObservable } from '@/services/observable';

/** The names of the files that are uploading. A large drawing takes longer than the user stays in its folder. */
const runningUploads = createObservable<readonly string[]>([]);

export const useUploads = () => useSyncExternalStore(runningUploads.subscribe, runningUploads.get, runningUploads.get);

/** Shows a file as uploading. Returns the function that ends this. */
export function showUpload(name: string): () => void {
  runningUploads.set([...runningUploads.get(), name]);
  return () => runningUploads.set(runningUploads.get().toSpliced(runningUploads.get().indexOf(name), 1));
}

type Save<Saved> = () => Promise<RequestResult<Saved>>;

/**
 * Saves the record of an uploaded file. After a lost connection or a server error the user can retry, but not after a
 * refusal.
 */
async function saveWithRetry<Saved>(save: Save<Saved>): Promise<Saved | undefined> {
  const { data, error } = await save();
  if (!error) return data;
  if ((error.response?.status ?? 500) >= 500) return (await askToRetry()) ? saveWithRetry(save) : undefined;
  notStoredOrConflict('File not saved : ', error, undefined, 'The folder is gone');
  return undefined;
}

/**
 * Lets the user pick a file, uploads it and adds it to a project. `saving` is called once; the request that it returns may
 * be sent several times.
 */
export async function uploadFile<Saved>(
  saving: (file: StoredFile) => Save<Saved>,
  storing: Pick<Storing, 'keyPrefix' | 'send'> = {},
): Promise<Saved | undefined> {
  let ended = () => {};
  const pick = async () => {
    const [file] = await pickDocument();
    ended = showUpload(file.name);
    return [file];
  };
  const [stored] = await pickAndStore(pick, storing);
  const saved = stored && (await saveWithRetry(saving(stored)));
  ended();
  return saved;
}
