import { useState } from 'react';
import { changeIn } from '@/components/files/changeIn';
import type { FolderEntry } from '@/domain/files/types';
import type { RequestResult } from '@/services/requests';

type Change = {
  entry: FolderEntry;
  send: () => Promise<RequestResult<unknown>>;
  onDone: () => void;
};

/** Changes entries of a list, each by itself: on a slow connection nobody has to wait for one before the next. */
export function useChange(reload: () => Promise<unknown>) {
  const [busyIds, setBusyIds] = useState<readonly string[]>([]);
  const isBusy = ({ _id }: FolderEntry) => busyIds.includes(_id);
  /** Tells whether it was stored. */
  const change = async ({ entry, send, onDone }: Change): Promise<boolean> => {
    setBusyIds((before) => [...before, entry._id]);
    const isStored = await changeIn(reload, send());
    setBusyIds((before) => before.toSpliced(before.indexOf(entry._id), 1));
    if (isStored) onDone();
    return isStored;
  };
  return { change, isBusy };
}
