import { useRef, useState } from 'react';
import { ProjectPicker } from '@/components/create/ProjectPicker';
import { notStored } from '@/components/feedback/snackbar';
import type { SheetControl } from '@/components/overlay/Sheet';
import { SelectFiles } from '@/components/SelectFiles';
import { type FileDraft, newFile, saveFile } from '@/domain/files/requests';
import type { FileRecord, FolderRecord } from '@/domain/files/types';
import { getActiveProjects } from '@/domain/projects/requests';
import type { ActiveProject } from '@/domain/projects/types';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';

type Props = { control: SheetControl; projectId: string; folder: FolderRecord; onAdded: () => void };

/** Adds files of another project to a folder. This copies their records, which link to the same stored content. */
export function OtherProjects({ control, projectId, folder, onAdded }: Props) {
  const userId = useSignedInUserId();
  const projects = useLoaded(
    `${userId} ${projectId}`,
    () => getActiveProjects(userId),
    (found: ActiveProject[]) => listOf(found)?.filter(({ _id }) => _id !== projectId),
    { atOnce: false },
  );
  const [chosen, setChosen] = useState('');
  const [isPicking, setIsPicking] = useState(false);
  // The record sent for each file. A retry sends the same record, so that the services store it once.
  const drafts = useRef(new WeakMap<FileRecord, FileDraft>());

  const add = async (file: FileRecord) => {
    const { fileName: name, fileType: type, fileSize: size, fileLink: link } = file;
    const draft = drafts.current.get(file) ?? newFile({ name, type, size, link }, folder._id, projectId);
    drafts.current.set(file, draft);
    const { error } = await saveFile(draft);
    if (error) notStored('File not taken over : ', error);
    else {
      drafts.current.delete(file);
      // Close the list of projects now: it lies under the file picker, and would cover the folder when the picker closes.
      control.close();
      onAdded();
    }
    return error === undefined;
  };
  return (
    <>
      <ProjectPicker
        control={control}
        projects={projects}
        onOpened={() => void projects.reload()}
        emptyText="No Projects to Show"
        onPick={({ _id }) => {
          setChosen(_id);
          setIsPicking(true);
        }}
      />
      <SelectFiles
        showSelectFilesModal={isPicking}
        setShowSelectFilesModal={setIsPicking}
        projectId={chosen}
        multiple
        addFromOtherProject
        upload={add}
      />
    </>
  );
}
