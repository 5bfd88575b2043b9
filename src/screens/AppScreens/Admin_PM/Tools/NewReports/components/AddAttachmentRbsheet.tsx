import { SweetAlert } from '@/components/feedback/snackbar';
import type { SheetControl } from '@/components/overlay/Sheet';
import { PickingCancelled, pickDocument } from '@/platform/documentPicker';
import { FilesUpload } from '@/services/filesUpload';
import { useAction } from '@/services/loading';
import { SourceSheet } from './SourceSheet';

type Props = {
  addAttachmentRbsheetRef: SheetControl;
  /** Called with a function that returns the new links. */
  setAllAttachments: (change: (links: string[]) => string[]) => void;
};

/** Lets the user attach files from their device. */
export function AddAttachmentRbsheet({ addAttachmentRbsheetRef, setAllAttachments }: Props) {
  const [pickFileFromMobile] = useAction(async () => {
    try {
      const links = await FilesUpload(await pickDocument({ multiple: true }));
      setAllAttachments((before) => [...links, ...before]);
    } catch (error) {
      if (!(error instanceof PickingCancelled)) SweetAlert('could not attach file !!!', 'error');
    }
    addAttachmentRbsheetRef.close();
  });
  return <SourceSheet control={addAttachmentRbsheetRef} title="Select Photos from" onUpload={() => void pickFileFromMobile()} />;
}
