import { useEffect, useSyncExternalStore } from 'react';
import type { Loaded } from '@/services/loading';
import { fetchFilesArr } from '@/services/storeLoaders';
import { createObservable } from '@/services/observable';
import { getStore, useAppSelector } from '@/store';
import { initializeFilesArr } from '@/store/fileManager/actions';
import type { FileContainer, FileObj } from './types';

/** The address that the store's `filesArr` is loaded from, and the state of that request. All file screens share it. */
type ListState = { address: string; isThere: boolean; loading: boolean; failed: boolean };

const shown = createObservable<ListState>({ address: '', isThere: false, loading: false, failed: false });

async function showFiles(address: string) {
  const before = shown.get();
  const isOther = before.address !== address;
  // Clear the previous project's files at once, or the user could take them for this project's.
  if (isOther) getStore().dispatch(initializeFilesArr([]));
  const asked: ListState = { address, isThere: !isOther && before.isThere, loading: true, failed: false };
  shown.set(asked);
  const came = await fetchFilesArr(address);
  if (shown.get() === asked) shown.set({ address, isThere: asked.isThere || came, loading: false, failed: !came });
}

/** Reloads the list that the app shows now. */
export async function reloadFiles() {
  const { address } = shown.get();
  if (address) await showFiles(address);
}

/** Shows a file as approved at once: the list may take a while to load again, or fail. */
export function showApproved(fileId: string) {
  const { dispatch, getState } = getStore();
  const approved = (file: FileObj): FileObj => (file._id === fileId ? { ...file, status: 2 } : file);
  const { filesArr } = getState().fileManagerReducer;
  dispatch(initializeFilesArr(filesArr.map((entry) => ({ ...entry, fileDetails: entry.fileDetails.map(approved) }))));
}

export const useFilesArr = () => useAppSelector((state) => state.fileManagerReducer.filesArr);

/** Loads the list of files at an address into the store, and returns it. */
export function useFileList(address: string): Omit<Loaded<FileContainer[]>, 'setData'> {
  const filesArr = useFilesArr();
  const { isThere, loading, failed, address: now } = useSyncExternalStore(shown.subscribe, shown.get, shown.get);
  useEffect(() => void showFiles(address), [address]);
  const isHere = now === address;
  return {
    data: isHere && isThere ? filesArr : undefined,
    loading: !isHere || loading,
    failed: isHere && failed,
    reload: reloadFiles,
  };
}
