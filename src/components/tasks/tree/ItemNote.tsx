import { addedFiles, type TreeItem, updateTaskKey } from '@/domain/tasks/tree';
import { getState, getStore, useAppSelector } from '@/store';
import { updateTask } from '@/store/taskManager/actions';
import { NoteAndFiles } from './NoteAndFiles';

type Props = { item: TreeItem; onUploading?: (running: boolean) => void };

/** The note and the files that an item gets with the next update. */
export function ItemNote({ item, onUploading }: Props) {
  const noteKey = updateTaskKey(item, 'N');
  const filesKey = updateTaskKey(item, 'F');
  const note = useAppSelector(({ taskManagerReducer }) => taskManagerReducer.updateTaskObj[noteKey]) ?? '';
  const files = useAppSelector(({ taskManagerReducer }) => taskManagerReducer.updateTaskObj[filesKey]);

  // An item's files are sent as a whole: the stored ones, then the new ones.
  const stored = item.record.fileLink ?? [];

  return (
    <NoteAndFiles
      note={String(note)}
      onChangeNote={(value) => getStore().dispatch(updateTask({ key: noteKey, value }))}
      files={addedFiles(item.record, files)}
      changeFiles={(change) => {
        const next = change(addedFiles(item.record, getState().taskManagerReducer.updateTaskObj[filesKey]));
        getStore().dispatch(updateTask({ key: filesKey, value: next.length > 0 ? [...stored, ...next] : 'delete' }));
      }}
      onUploading={onUploading}
    />
  );
}
