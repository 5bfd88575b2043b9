import type { Send } from '@/components/attachments/pickFile';
import { uploadFile } from '@/components/files/uploads';
import { newFile, saveFile } from '@/domain/files/requests';
import { FilesUpload } from '@/services/filesUpload';
import { logFailure } from '@/services/requests';
import { createObservable } from '@/services/observable';

/** Id of the folder for which the services last answered an upload. */
const lastFilledFolderId = createObservable('');

/** Calls `run` after each upload into this folder, also after a refused one: a colleague may have archived the folder. */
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
  const saved = await uploadFile(
    (stored) => {
      const draft = newFile(stored, folderId, projectId);
      return async () => {
        const answer = await saveFile(draft);
        if (!answer.error || answer.error.response) lastFilledFolderId.set(folderId);
        return answer;
      };
    },
    { send: sendToUploadService },
  );
  return saved !== undefined;
}
