import { changeAndReload } from '@/components/files/changeAndReload';
import { reloadFiles } from '@/domain/drawings/list';
import { type FileLogEntry, saveFileLogs } from '@/services/logs';
import type { RequestResult } from '@/services/requests';
import { isClient } from '@/services/signedInUser';

/**
 * Waits for a change to a project's files, reloads their list and adds an entry to the file's log. Returns whether the
 * change was stored.
 */
export async function changeFiles(request: Promise<RequestResult<unknown>>, log?: FileLogEntry): Promise<boolean> {
  const isStored = await changeAndReload(reloadFiles, request);
  // The services themselves log what clients change.
  if (isStored && log && !isClient()) void saveFileLogs({ feedback: [], ...log });
  return isStored;
}
