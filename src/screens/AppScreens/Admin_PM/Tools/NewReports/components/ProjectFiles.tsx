import { useState } from 'react';
import { ProjectPicker } from '@/components/create/ProjectPicker';
import { type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { SelectFiles } from '@/components/SelectFiles';
import type { FileRecord } from '@/domain/files/types';
import { getActiveProjects } from '@/domain/projects/requests';
import type { ActiveProject } from '@/domain/projects/types';
import { listOf, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { SourceSheet } from './SourceSheet';

type Props = { control: SheetControl; selectedFiles: FileRecord[]; setSelectedFiles: (files: FileRecord[]) => void };

/** Lets the user attach files from the folders of any project. */
export function ProjectFiles({ control, selectedFiles, setSelectedFiles }: Props) {
  const userId = useSignedInUserId();
  const projects = useLoaded(userId, () => getActiveProjects(userId), listOf<ActiveProject>, { atOnce: false });
  const projectSheet = useSheet();
  const [projectId, setProjectId] = useState('');
  const [showSelectFilesModal, setShowSelectFilesModal] = useState(false);
  return (
    <>
      <SourceSheet
        control={control}
        title="SELECT PHOTOS FROM"
        onFileManager={() => {
          void projects.reload();
          projectSheet.open();
        }}
      />
      <ProjectPicker
        control={projectSheet}
        projects={projects}
        emptyText="No Projects to Show"
        onPick={({ _id }) => {
          setProjectId(_id);
          setShowSelectFilesModal(true);
        }}
      />
      <SelectFiles
        showSelectFilesModal={showSelectFilesModal}
        setShowSelectFilesModal={setShowSelectFilesModal}
        projectId={projectId}
        selectedFiles={selectedFiles}
        setSelectedFiles={setSelectedFiles}
        multiple
        addFromOtherProject
        fromOtherFeatures
      />
    </>
  );
}
