import type { FileRecord, SelectedFileEntry } from '@/domain/files/types';

/** Selects files of the form's own project. Each press updates the form's list at once. */
export type OwnChoice = {
  addFromOtherProject?: false;
  multiple: boolean;
  selectedFiles: readonly SelectedFileEntry[];
  setSelectedFiles: (files: SelectedFileEntry[]) => void;
};

/** Selects files of other projects. The dialog collects the whole records until the user presses its button. */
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

/** Selects a file, or removes it from the selection if it was selected. */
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
