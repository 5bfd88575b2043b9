import { type ReactNode, useState } from 'react';
import { SelectedFileCard, SelectFiles } from '@/components/SelectFiles';
import type { SelectedFileEntry } from '@/domain/files/types';
import { FilesPart } from './FormField';

type Props = {
  title: string;
  add: string;
  more: string;
  projectId: string;
  /** Whether the user can choose several files. Otherwise the next choice replaces the first. */
  multiple?: boolean;
  files: SelectedFileEntry[];
  setFiles: (files: SelectedFileEntry[]) => void;
  drawFile?: (file: SelectedFileEntry, remove: () => void) => ReactNode;
};

/** A form field for files of the project, which the user picks from its folders. */
export function ChosenFiles({ title, projectId, multiple = false, files, setFiles, drawFile = drawChip, ...words }: Props) {
  const [picking, setPicking] = useState(false);
  const count = files.length;
  return (
    <>
      <FilesPart {...words} title={multiple && count > 0 ? `${title} (${count})` : title} count={count} onAdd={() => setPicking(true)}>
        {files.map((file) => drawFile(file, () => setFiles(files.filter(({ id }) => id !== file.id))))}
      </FilesPart>
      <SelectFiles
        multiple={multiple}
        showSelectFilesModal={picking}
        setShowSelectFilesModal={setPicking}
        projectId={projectId}
        selectedFiles={files}
        setSelectedFiles={setFiles}
      />
    </>
  );
}

const drawChip: NonNullable<Props['drawFile']> = (file, remove) => <SelectedFileCard key={file.id} data={file} deleteItem={remove} />;
