import { useState } from 'react';
import { notStored } from '@/components/feedback/snackbar';
import type { FolderEntry } from '@/domain/files/types';
import { useAction } from '@/services/loading';
import type { RequestResult } from '@/services/requests';

type Change = {
  entry: FolderEntry;
  send: () => Promise<RequestResult<unknown>>;
  onDone: () => void;
};

/** Changes one entry of a list at a time, and tells which. */
export function useChange(): [change: (change: Change) => Promise<void>, busyId: string | undefined] {
  const [busyId, setBusyId] = useState<string>();
  const [change] = useAction(async ({ entry, send, onDone }: Change) => {
    setBusyId(entry._id);
    const { error } = await send();
    setBusyId(undefined);
    if (error) notStored('File or folder not changed : ', error);
    else onDone();
  });
  return [change, busyId];
}
