import { notStoredOrLate } from '@/components/feedback/snackbar';
import { reloadFiles } from '@/domain/drawings/list';
import { type FileLogEntry, saveFileLogs } from '@/services/logs';
import { isOvertaken, type RequestResult } from '@/services/requests';
import { isClient } from '@/services/signedInUser';

/** Tells whether a change of a list's files was stored. Then, and when somebody else was faster, the list loads again. */
export async function changeIn(reload: () => Promise<unknown>, request: Promise<RequestResult<unknown>>): Promise<boolean> {
  const { error } = await request;
  if (error) notStoredOrLate('File or folder not changed : ', error);
  if (!error || isOvertaken(error)) void reload();
  return error === undefined;
}

/** The same in a project's first list, with a line in the file's log. */
export async function changeFiles(request: Promise<RequestResult<unknown>>, log?: FileLogEntry): Promise<boolean> {
  const isStored = await changeIn(reloadFiles, request);
  // What clients do the services log themselves.
  if (isStored && log && !isClient()) void saveFileLogs({ feedback: [], ...log });
  return isStored;
}
