import { type ReactElement, useState } from 'react';
import { FilePreview } from '@/components/attachments/FilePreview';
import { openFile } from '@/components/attachments/openFile';
import { useSheet } from '@/components/overlay/Sheet';
import { showApproved } from '@/domain/drawings/list';
import { approve } from '@/domain/drawings/requests';
import type { FileObj } from '@/domain/drawings/types';
import { announce } from '@/platform/announce';
import { useAction } from '@/services/loading';
import { isClient } from '@/services/signedInUser';
import { useAppSelector } from '@/store';
import { changeFiles } from './changeFiles';
import { FileSheets, type FileSheetsProps } from './FileSheets';
import { useFileScreens } from './useFileScreens';

/** A file, and the id of the list entry that holds it. */
export type Chosen = { id: string; file: FileObj };

export type FileActions = {
  preview: (file: FileObj) => void;
  openMenu: (chosen: Chosen) => void;
  approve: (chosen: Chosen) => void;
  openFeedback: (chosen: Chosen) => void;
  /** The id of the file that is being approved. */
  approving: string | undefined;
};

/** Returns the actions for the files of a list, and the sheets that these open. The list has to render `sheets`. */
export function useFileActions(list: Omit<FileSheetsProps, 'chosen' | 'control'>): { actions: FileActions; sheets: ReactElement } {
  const approvedBy = useAppSelector((state) => state.userInfoReducer.userInfo.data?.fullName);
  const { openFeedback } = useFileScreens(list.url);
  const menu = useSheet();
  const [shown, setShown] = useState<FileObj>();
  const [chosen, setChosen] = useState<Chosen>();
  const [approving, setApproving] = useState<string>();
  const [sendApproval] = useAction(async ({ id, file }: Chosen) => {
    setApproving(file._id);
    const request = approve({ id, fileId: file._id }, file.fileVersion, isClient() ? 2 : 1);
    const isStored = await changeFiles(request, { file, text: 'has been approved by', approvedBy });
    if (isStored) showApproved(file._id);
    setApproving(undefined);
    if (isStored) announce('Approved');
  });
  return {
    actions: {
      preview: (file) => openFile(file.fileLink, () => setShown(file)),
      openMenu(one) {
        setChosen(one);
        menu.open();
      },
      approve: (one) => void sendApproval(one),
      openFeedback,
      approving,
    },
    sheets: (
      <>
        <FilePreview color="#D95950" file={shown && { link: shown.fileLink }} onClose={() => setShown(undefined)} />
        {chosen && <FileSheets {...list} control={menu} chosen={chosen} />}
      </>
    ),
  };
}
