import type { FileRecord, SelectedFileEntry } from '@/domain/files/types';

/** Files of the form's own project go straight into its list. */
export type OwnChoice = {
  addFromOtherProject?: false;
  multiple: boolean;
  selectedFiles: readonly SelectedFileEntry[];
  setSelectedFiles: (files: SelectedFileEntry[]) => void;
};

/** Files of other projects gather in the picker, as whole records. */
type OtherChoice = {
  addFromOtherProject: true;
  otherProjectFiles: readonly FileRecord[];
  setOtherProjectFiles: (files: FileRecord[]) => void;
};

export type Choice = OwnChoice | OtherChoice;

export const isTicked = (choice: Choice, { _id }: FileRecord) =>
  choice.addFromOtherProject
    ? choice.otherProjectFiles.some((file) => file._id === _id)
    : choice.selectedFiles.some(({ id }) => id === _id);

/** A press on a file: takes it into the choice or out of it. */
export function toggleFile(choice: Choice, file: FileRecord) {
  const ticked = isTicked(choice, file);
  const { _id: id, fileName, fileLink: link, updatedAt, status } = file;
  if (choice.addFromOtherProject) {
    const others = choice.otherProjectFiles;
    choice.setOtherProjectFiles(ticked ? others.filter(({ _id }) => _id !== id) : [...others, file]);
  } else if (ticked) choice.setSelectedFiles(choice.selectedFiles.filter((entry) => entry.id !== id));
  else if (choice.multiple) choice.setSelectedFiles([...choice.selectedFiles, { id, fileName, updatedAt, status }]);
  else choice.setSelectedFiles([{ id, fileName, link }]);
}
