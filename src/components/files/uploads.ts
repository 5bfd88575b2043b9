import { useSyncExternalStore } from 'react';
import { asksAgain, pickAndStore, type Storing } from '@/components/attachments/pickFile';
import { notStored } from '@/components/feedback/snackbar';
import { pickDocument } from '@/platform/documentPicker';
import type { StoredFile } from '@/platform/pickedFile';
import { isChangedOrDeleted, type RequestResult } from '@/services/requests';
import { createObservable } from '@/services/observable';

/** The names of the files that are uploading. A large drawing takes longer than the user stays in its folder. */
const underWay = createObservable<readonly string[]>([]);

export const useUploads = () => useSyncExternalStore(underWay.subscribe, underWay.get, underWay.get);

/** Shows a file as uploading. Returns the function that ends this. */
export function showUpload(name: string): () => void {
  underWay.set([...underWay.get(), name]);
  return () => underWay.set(underWay.get().toSpliced(underWay.get().indexOf(name), 1));
}

type Save<Saved> = () => Promise<RequestResult<Saved>>;

/**
 * Saves the record of an uploaded file. After a lost connection or a server error the user can retry, but not after a
 * refusal.
 */
async function keep<Saved>(save: Save<Saved>): Promise<Saved | undefined> {
  const { data, error } = await save();
  if (!error) return data;
  if ((error.response?.status ?? 500) >= 500) return (await asksAgain()) ? keep(save) : undefined;
  notStored('File not saved : ', error, isChangedOrDeleted(error) ? 'The folder is gone' : undefined);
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
  const saved = stored && (await keep(saving(stored)));
  ended();
  return saved;
}
