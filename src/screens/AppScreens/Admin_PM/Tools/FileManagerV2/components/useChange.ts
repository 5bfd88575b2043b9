import { useState } from 'react';
import { changeIn } from '@/components/files/changeFiles';
import type { FolderEntry } from '@/domain/files/types';
import { useAction } from '@/services/loading';
import type { RequestResult } from '@/services/requests';

type Change = {
  entry: FolderEntry;
  send: () => Promise<RequestResult<unknown>>;
  onDone: () => void;
};

/** Changes one entry of a list at a time, and tells which. */
export function useChange(reload: () => Promise<unknown>): [change: (change: Change) => Promise<void>, busyId: string | undefined] {
  const [busyId, setBusyId] = useState<string>();
  const [change] = useAction(async ({ entry, send, onDone }: Change) => {
    setBusyId(entry._id);
    const isStored = await changeIn(reload, send());
    setBusyId(undefined);
    if (isStored) onDone();
  });
  return [change, busyId];
}
