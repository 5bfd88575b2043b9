import { notStoredOrConflict } from '@/components/feedback/snackbar';
import { isChangedOrDeleted, type RequestResult } from '@/services/requests';

/**
 * Waits for a change to a list of files and returns whether it was stored. The list then loads again, also after a
 * conflict, when a colleague was faster, and after a lost answer.
 */
export async function changeAndReload(reload: () => Promise<unknown>, request: Promise<RequestResult<unknown>>): Promise<boolean> {
  const { error } = await request;
  if (error) notStoredOrConflict('File or folder not changed : ', error, undefined, 'This is no longer there');
  if (!error || error.mayBeStored || isChangedOrDeleted(error)) void reload();
  return error === undefined;
}
