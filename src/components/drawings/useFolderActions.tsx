import { type ReactElement, useState } from 'react';
import { Loader2 } from '@/components/feedback/Loader';
import { NameDialog } from '@/components/files/NameDialog';
import { useMayDelete } from '@/components/files/useMayDelete';
import { useSheet } from '@/components/overlay/Sheet';
import { deleteFolder, renameFolder } from '@/domain/drawings/requests';
import type { FileContainer } from '@/domain/drawings/types';
import { useAction } from '@/services/loading';
import { isClient } from '@/services/signedInUser';
import { changeFiles } from './changeFiles';
import { folderSign, folderTitle } from './FolderCard';
import { MenuSheet } from './MenuSheet';
import { Question } from './Question';

/** Returns a function that opens the menu of a folder, and the sheet with that menu. The list has to render `sheet`. */
export function useFolderActions(projectId: string): { openMenu: (folder: FileContainer) => void; sheet: ReactElement } {
  const menu = useSheet();
  const mayDelete = useMayDelete();
  const [folder, setFolder] = useState<FileContainer>();
  const [asked, setAsked] = useState<'rename' | 'delete'>();
  const { _id: id = '', folderName = '' } = folder ?? {};
  const remove = () => changeFiles(deleteFolder(id, projectId));
  const [takeOff, running] = useAction(remove);
  const dialog = {
    onClose: () => setAsked(undefined),
    onDone() {
      setAsked(undefined);
      menu.close();
    },
  };
  const deleteRow = {
    label: 'Delete',
    icon: 'delete-outline' as const,
    onPress() {
      // A client only removes the folder from their own list, so there is no confirmation.
      if (!isClient()) return setAsked('delete');
      menu.close();
      return void takeOff();
    },
  };
  return {
    openMenu(chosen) {
      setFolder(chosen);
      menu.open();
    },
    sheet: (
      <>
        <MenuSheet
          control={menu}
          sign={folderSign}
          name={folderTitle(folderName)}
          rows={[
            { label: 'Rename', icon: 'pencil-outline', onPress: () => setAsked('rename') },
            ...(mayDelete(folder ?? {}) ? [deleteRow] : []),
          ]}
        />
        <Loader2 loading={running} />
        {asked === 'rename' && (
          <NameDialog
            {...dialog}
            title="Rename File"
            field="Folder Name"
            name={folderName}
            label="Rename"
            save={(name) => changeFiles(renameFolder(id, name))}
          />
        )}
        {asked === 'delete' && (
          <Question
            {...dialog}
            title="Delete Folder"
            lines={[' Are you sure?', 'All files in it are deleted, too.']}
            label="Delete"
            danger
            act={remove}
          />
        )}
      </>
    ),
  };
}
