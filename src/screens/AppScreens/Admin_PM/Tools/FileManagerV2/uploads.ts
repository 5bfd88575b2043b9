import { useSyncExternalStore } from 'react';
import { asksAgain, pickAndStore, type Send } from '@/components/attachments/pickFile';
import { notStored } from '@/components/feedback/snackbar';
import { type FileDraft, newFile, saveFile } from '@/domain/files/requests';
import { pickDocument } from '@/platform/documentPicker';
import { FilesUpload } from '@/services/filesUpload';
import { logFailure } from '@/services/requests';
import { watched } from '@/services/watched';

/** Names of the files that are on their way. A large drawing takes longer than people stay in its folder. */
const underWay = watched<readonly string[]>([]);
/** The folder that got a file last. */
const filled = watched('');

export const useUploads = () => useSyncExternalStore(underWay.subscribe, underWay.get, underWay.get);

/** Calls `run` each time that an upload into the folder has ended. */
export const listenToUploads = (folderId: string, run: () => void) =>
  filled.subscribe(() => filled.get() === folderId && run());

const send: Send = async (file) => {
  try {
    return (await FilesUpload([file]))[0];
  } catch (error) {
    logFailure('File not uploaded : ', error);
    return undefined;
  }
};

/** What failed on its way can be sent again; a refusal stays one. */
async function keep(draft: FileDraft): Promise<boolean> {
  const { error } = await saveFile(draft);
  if (!error) return true;
  if ((error.response?.status ?? 500) >= 500) return (await asksAgain()) && keep(draft);
  notStored('File not saved : ', error);
  return false;
}

/** Lets the user pick a file and takes it into a folder. Gives whether it lies there. */
export async function addFile(folderId: string, projectId: string): Promise<boolean> {
  let name: string | undefined;
  const pick = async () => {
    const [file] = await pickDocument();
    name = file.name;
    underWay.set([...underWay.get(), name]);
    return [file];
  };
  const [stored] = await pickAndStore(pick, { send });
  const isKept = stored !== undefined && (await keep(newFile(stored, folderId, projectId)));
  if (name !== undefined) underWay.set(underWay.get().toSpliced(underWay.get().indexOf(name), 1));
  if (isKept) filled.set(folderId);
  return isKept;
}
