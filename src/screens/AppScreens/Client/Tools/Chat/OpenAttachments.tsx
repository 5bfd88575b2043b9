import { useState } from 'react';
import { officeDocuments, pickAndStore } from '@/components/attachments/pickFile';
import { Sources } from '@/components/attachments/UploadPicker';
import { SweetAlert } from '@/components/feedback/snackbar';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import type { ClientChannel } from '@/domain/chat/types';
import { useClientNavigation } from '@/navigation/navigationRef';
import { pickDocument } from '@/platform/documentPicker';
import { reducePhotos } from '@/platform/imagePicker';
import { socket } from './socket';

type FileType = 'Image' | 'File';

type Props = {
  openAttachmentsRef: SheetControl;
  projectId: string;
  channelDetails: ClientChannel;
  /** Called with the number of files when their upload starts, and with minus that number when it ends. */
  onUploading: (count: number) => void;
};

const kinds = [
  { label: 'Images', icon: 'image-multiple', kind: 'Image' },
  { label: 'File', icon: 'file-document', kind: 'File' },
] as const;

/** Asks whether the client wants to attach pictures or other files. */
export function OpenAttachments({ openAttachmentsRef, ...channel }: Props) {
  const source = useSheet();
  const [fileType, setFileType] = useState<FileType>('Image');
  return (
    <>
      <Sheet control={openAttachmentsRef} height={200}>
        <Sources
          sources={kinds}
          onChoose={({ kind }) => {
            setFileType(kind);
            source.open();
          }}
        />
      </Sheet>
      <FilesMenuBottomSheet filesMenuBottomSheetRef={source} openAttachmentsRef={openAttachmentsRef} FileType={fileType} {...channel} />
    </>
  );
}

const ways = [
  { label: 'Select From Files', icon: 'folder' },
  { label: 'New Upload', icon: 'upload' },
] as const;

type MenuProps = Props & { filesMenuBottomSheetRef: SheetControl; FileType: FileType };

/** Asks whether to attach files of the project or of the client's device. */
function FilesMenuBottomSheet({ filesMenuBottomSheetRef, openAttachmentsRef, FileType: fileType, ...props }: MenuProps) {
  const { projectId, channelDetails, onUploading } = props;
  const navigation = useClientNavigation();
  const close = () => {
    filesMenuBottomSheetRef.close();
    openAttachmentsRef.close();
  };

  const upload = async () => {
    const isImage = fileType === 'Image';
    let count = 0;
    const pick = async () => {
      const files = await pickDocument({ ...(isImage ? { images: true } : { types: officeDocuments }), multiple: true });
      count = files.length;
      close();
      onUploading(count);
      return reducePhotos(files);
    };
    const failure = 'could not send message !!!';
    const stored = await pickAndStore(pick, { keyPrefix: 'clientChat/', failure });
    // `pick` has already closed the sheets, so that the client can choose more files during the upload. Close them here
    // only if nothing was picked.
    if (count === 0) close();
    onUploading(-count);
    if (stored.length > 0) {
      const text = `Attached ${stored.length} ${fileType}(s)`;
      void socket.send('newFile', { roomId: channelDetails._id, text, fileLink: stored.map(({ link, name }) => ({ link, name, id: link })) });
    } else if (count > 0) {
      SweetAlert(failure, 'error');
    }
  };
  const SelectOption = (label: (typeof ways)[number]['label']) => {
    if (label === 'New Upload') return void upload();
    close();
    navigation.navigate('SelectFromFilesScreen', { projectId, fileType, channelDetails });
  };
  return (
    <Sheet control={filesMenuBottomSheetRef} height={200}>
      <Sources sources={ways} onChoose={({ label }) => SelectOption(label)} />
    </Sheet>
  );
}
