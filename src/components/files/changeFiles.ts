import { notStoredOrLate } from '@/components/feedback/snackbar';
import { reloadFiles } from '@/domain/drawings/list';
import { type FileLogEntry, saveFileLogs } from '@/services/logs';
import { isLate, type RequestResult } from '@/services/requests';
import { isClient } from '@/services/signedInUser';

/** Tells whether a change was stored. Then, and when somebody else was faster, the list loads again. */
export async function changeFiles(request: Promise<RequestResult<unknown>>, log?: FileLogEntry): Promise<boolean> {
  const { error } = await request;
  if (error) notStoredOrLate('File or folder not changed : ', error);
  // What clients do the services log themselves.
  else if (log && !isClient()) void saveFileLogs({ feedback: [], ...log });
  if (!error || isLate(error)) void reloadFiles();
  return error === undefined;
}
