import { useMayDelete } from '@/components/files/useMayDelete';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { askBefore, systemDialog } from '@/components/overlay/systemDialog';
import { deleteEntries, getAllRootArchive, restoreEntries } from '@/domain/files/requests';
import { type FolderEntry, isFolder } from '@/domain/files/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { listOf, useLoaded } from '@/services/loading';
import type { Actions } from './components/EntryRow';
import { FileCard } from './components/FileCard';
import { FolderCard } from './components/FolderCard';
import { useChange } from './components/useChange';
import { useSuccess } from './components/useSuccess';
import type { FileTabProps } from './fileTab';

/** Lists archived files and folders. The user can restore each or delete it for good. */
export function Archive({ projectId }: FileTabProps) {
  const list = useLoaded(projectId, () => getAllRootArchive(projectId), listOf<FolderEntry>, { atOnce: false });
  useReloadOnFocus(list);
  const { change, isBusy } = useChange(list.reload);
  const success = useSuccess();
  const mayDelete = useMayDelete();

  const actionsOf = (entry: FolderEntry): Actions => {
    const kind = isFolder(entry) ? 'folder' : 'file';
    const named = isFolder(entry) ? 'Folder' : 'File';
    const send = (request: typeof restoreEntries, done: string) => () =>
      void change({
        entry,
        send: () => request([entry._id]),
        onDone: () => success.tell('File', done),
      });
    const restore = send(restoreEntries, 'Restored');
    const remove = send(deleteEntries, 'Deleted');
    return {
      Restore: () =>
        systemDialog({
          title: `Restore ${named}`,
          text: `Are you sure want to restore this ${kind}?`,
          buttons: [
            { label: 'Cancel', kind: 'cancel' },
            { label: 'Confirm', onPress: restore },
          ],
        }),
      ...(mayDelete(entry) && {
        Delete: () =>
          askBefore(
            { title: `Delete ${named}`, text: `Are you sure you want to delete the ${kind} permanently?` },
            'Confirm',
            remove,
          ),
      }),
    };
  };
  const rows = list.data && [...list.data.filter(isFolder), ...list.data.filter((entry) => !isFolder(entry))];
  return (
    <>
      <LoadedList
        list={list}
        rows={rows}
        refreshes
        drawRow={(entry) => {
          const row = { actions: actionsOf(entry), busy: isBusy(entry) };
          return isFolder(entry) ? <FolderCard data={entry} {...row} /> : <FileCard data={entry} {...row} />;
        }}
        empty={<EmptyState icon="archive-outline" title="Nothing is archived" />}
      />
      {success.sheet}
    </>
  );
}
