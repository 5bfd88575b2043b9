import { NameDialog } from '@/components/files/NameDialog';

const longest = { Folder: 24, File: 40 };

type Props = {
  type: 'Folder' | 'File';
  oldName: string;
  onClose: () => void;
  /** Returns whether the name was stored. The dialog stays open until then. */
  renameFunction: (name: string) => Promise<boolean>;
};

/** Asks for the new name of a folder or file. */
export const RenameModal = ({ type, oldName, onClose, renameFunction }: Props) => (
  <NameDialog
    title={`Rename ${type}`}
    field="Name"
    name={oldName}
    longest={longest[type]}
    label="Rename"
    refusalOf={(name) => (name === '' ? 'Please Enter Name !' : name === oldName ? 'Please Provide New Name !' : undefined)}
    save={renameFunction}
    onDone={onClose}
    onClose={onClose}
  />
);
