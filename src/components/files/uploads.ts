import { useSyncExternalStore } from 'react';
import { asksAgain, pickAndStore, type Storing } from '@/components/attachments/pickFile';
import { notStored } from '@/components/feedback/snackbar';
import { pickDocument } from '@/platform/documentPicker';
import type { StoredFile } from '@/platform/pickedFile';
import { isChangedOrDeleted, type RequestResult } from '@/services/requests';
import { createObservable } from '@/services/observable';

/** Names of the files that are on their way. A large drawing takes longer than people stay in its folder. */
const underWay = createObservable<readonly string[]>([]);

export const useUploads = () => useSyncExternalStore(underWay.subscribe, underWay.get, underWay.get);

/** Names a file as being on its way; gives what ends that. */
export function showUpload(name: string): () => void {
  underWay.set([...underWay.get(), name]);
  return () => underWay.set(underWay.get().toSpliced(underWay.get().indexOf(name), 1));
}

type Save<Saved> = () => Promise<RequestResult<Saved>>;

/** What failed on its way can be sent again; a refusal stays one. */
async function keep<Saved>(save: Save<Saved>): Promise<Saved | undefined> {
  const { data, error } = await save();
  if (!error) return data;
  if ((error.response?.status ?? 500) >= 500) return (await asksAgain()) ? keep(save) : undefined;
  notStored('File not saved : ', error, isChangedOrDeleted(error) ? 'The folder is gone' : undefined);
  return undefined;
}

/** Lets the user pick a file, stores it and takes it into a project. `saving` makes its record once, which then may be sent again. */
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
