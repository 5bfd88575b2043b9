import { changeIn } from '@/components/files/changeIn';
import { reloadFiles } from '@/domain/drawings/list';
import { type FileLogEntry, saveFileLogs } from '@/services/logs';
import type { RequestResult } from '@/services/requests';
import { isClient } from '@/services/signedInUser';

/** Changes a project's first list of files, by `changeIn`, with a line in the file's log. */
export async function changeFiles(request: Promise<RequestResult<unknown>>, log?: FileLogEntry): Promise<boolean> {
  const isStored = await changeIn(reloadFiles, request);
  // What clients do the services log themselves.
  if (isStored && log && !isClient()) void saveFileLogs({ feedback: [], ...log });
  return isStored;
}
