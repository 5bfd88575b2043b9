import { useState } from 'react';
import { changeAndReload } from '@/components/files/changeAndReload';
import type { FolderEntry } from '@/domain/files/types';
import type { RequestResult } from '@/services/requests';

type Change = {
  entry: FolderEntry;
  send: () => Promise<RequestResult<unknown>>;
  onDone: () => void;
};

/** Changes single entries of a list. Each has its own busy state, so that the user can change others meanwhile. */
export function useChange(reload: () => Promise<unknown>) {
  const [busyIds, setBusyIds] = useState<readonly string[]>([]);
  const isBusy = ({ _id }: FolderEntry) => busyIds.includes(_id);
  /** Sends the change and returns whether it was stored. */
  const change = async ({ entry, send, onDone }: Change): Promise<boolean> => {
    setBusyIds((before) => [...before, entry._id]);
    const isStored = await changeAndReload(reload, send());
    setBusyIds((before) => before.toSpliced(before.indexOf(entry._id), 1));
    if (isStored) onDone();
    return isStored;
  };
  return { change, isBusy };
}
