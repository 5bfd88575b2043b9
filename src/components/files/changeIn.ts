import { notStoredOrConflict } from '@/components/feedback/snackbar';
import { isChangedOrDeleted, type RequestResult } from '@/services/requests';

/** Tells whether a change of a list's files was stored. Then, and when somebody else was faster, the list loads again. */
export async function changeIn(reload: () => Promise<unknown>, request: Promise<RequestResult<unknown>>): Promise<boolean> {
  const { error } = await request;
  if (error) notStoredOrConflict('File or folder not changed : ', error);
  if (!error || isChangedOrDeleted(error)) void reload();
  return error === undefined;
}
