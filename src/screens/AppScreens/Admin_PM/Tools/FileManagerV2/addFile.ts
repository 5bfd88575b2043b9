import type { Send } from '@/components/attachments/pickFile';
import { uploadFile } from '@/components/files/uploads';
import { getAllFileFolders, newFile, saveFile } from '@/domain/files/requests';
import { isFolder } from '@/domain/files/types';
import { FilesUpload } from '@/services/filesUpload';
import { listOf } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { createObservable } from '@/services/observable';

/** Id of the folder into which the user last uploaded a file. */
const lastFilledFolderId = createObservable('');

/** Calls `run` after each upload into this folder, also after a failed one: a colleague may have archived the folder. */
export const listenToUploads = (folderId: string, run: () => void) =>
  lastFilledFolderId.subscribe(() => lastFilledFolderId.get() === folderId && run());

/** Stores a file by the upload service. Returns its link, or undefined after a failure. */
export const sendToUploadService: Send = async (file) => {
  try {
    return (await FilesUpload([file]))[0];
  } catch (error) {
    logFailure('File not uploaded : ', error);
    return undefined;
  }
};

/** Lets the user pick a file and uploads it into a folder. Returns whether it was saved there. */
export async function addFile(folderId: string, projectId: string): Promise<boolean> {
  const result = await uploadFile<unknown>(
    (stored) => {
      const draft = newFile(stored, folderId, projectId);
      return {
        save: () => saveFile(draft),
        find: async () => listOf((await getAllFileFolders(folderId, projectId)).data)?.find((entry) => !isFolder(entry) && entry.fileLink === stored.link),
      };
    },
    { send: sendToUploadService },
  );
  lastFilledFolderId.set(folderId);
  return result !== undefined;
}
