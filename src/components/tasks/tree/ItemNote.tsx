import { type TreeItem, updateTaskKey } from '@/domain/tasks/tree';
import type { FileEntry } from '@/domain/tasks/types';
import { getState, getStore, useAppSelector } from '@/store';
import { updateTask } from '@/store/taskManager/actions';
import type { TaskEditValue } from '@/store/taskManager/types';
import { NoteAndFiles } from './NoteAndFiles';

type Props = { item: TreeItem; onUploading?: (running: boolean) => void };

const filesOf = (drafted: TaskEditValue | undefined): FileEntry[] => (Array.isArray(drafted) ? drafted : []);

/** Edits the note and the files that the app saves with the item's next update. */
export function ItemNote({ item, onUploading }: Props) {
  const noteKey = updateTaskKey(item, 'N');
  const filesKey = updateTaskKey(item, 'F');
  const note = useAppSelector(({ taskManagerReducer }) => taskManagerReducer.updateTaskObj[noteKey]) ?? '';
  const files = useAppSelector(({ taskManagerReducer }) => taskManagerReducer.updateTaskObj[filesKey]);

  return (
    <NoteAndFiles
      note={String(note)}
      onChangeNote={(value) => getStore().dispatch(updateTask({ key: noteKey, value }))}
      files={filesOf(files)}
      changeFiles={(change) => {
        const next = change(filesOf(getState().taskManagerReducer.updateTaskObj[filesKey]));
        getStore().dispatch(updateTask({ key: filesKey, value: next.length > 0 ? next : 'delete' }));
      }}
      onUploading={onUploading}
    />
  );
}
