import { type ReactElement, useState } from 'react';
import { useSheet } from '@/components/overlay/Sheet';
import { deleteFolder, renameFolder } from '@/domain/drawings/requests';
import type { FileContainer } from '@/domain/drawings/types';
import { shortened } from '@/services/names';
import { changeFiles } from './changeFiles';
import { folderSign } from './FolderCard';
import { MenuSheet } from './MenuSheet';
import { NameDialog } from './NameDialog';
import { Question } from './Question';

/** What can be done with a list's folders, and the sheet for it, which the list has to draw. */
export function useFolderActions(projectId: string): { openMenu: (folder: FileContainer) => void; sheet: ReactElement } {
  const menu = useSheet();
  const [folder, setFolder] = useState<FileContainer>();
  const [asked, setAsked] = useState<'rename' | 'delete'>();
  const { _id: id = '', folderName = '' } = folder ?? {};
  const dialog = {
    onClose: () => setAsked(undefined),
    onDone() {
      setAsked(undefined);
      menu.close();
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
          name={shortened(folderName, 15)}
          rows={[
            { label: 'Rename', icon: 'pencil-outline', onPress: () => setAsked('rename') },
            { label: 'Delete', icon: 'delete-outline', onPress: () => setAsked('delete') },
          ]}
        />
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
            act={() => changeFiles(deleteFolder(id, projectId))}
          />
        )}
      </>
    ),
  };
}
