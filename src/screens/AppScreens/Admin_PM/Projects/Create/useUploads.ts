import { useRef } from 'react';
import { SweetAlert } from '@/components/feedback/snackbar';
import { type PickedFile, PickingCancelled, pickDocument } from '@/platform/documentPicker';
import { logFailure } from '@/services/requests';
import { NOT_UPLOADED, s3, s3Upload, uploadedLink } from '@/services/upload';

type Add = (pick: readonly string[], link: string) => void;

/**
 * Lets the user pick pictures and uploads them one after another. `add` gets the link of each, and the earlier links of the same
 * pick. `finished` waits for all of it: the device may take a while to copy the pictures.
 */
export function useUploads(add: Add): { upload: () => void; finished: () => Promise<unknown> } {
  const running = useRef<Promise<unknown>>(Promise.resolve());

  const store = async (files: PickedFile[]) => {
    const pick: string[] = [];
    for (const file of files) {
      const result = await s3Upload.put(file, { ...s3, keyPrefix: 'clientChat/', successActionStatus: 201 });
      const link = uploadedLink(result);
      if (link) {
        add(pick, link);
        pick.push(link);
      } else {
        logFailure('Attachment not uploaded : ', result.error);
        SweetAlert(NOT_UPLOADED, 'error');
      }
    }
  };

  const pickAndStore = async () => {
    try {
      await store(await pickDocument({ images: true, multiple: true }));
    } catch (error) {
      if (!(error instanceof PickingCancelled)) SweetAlert('could not send message !!!', 'error');
    }
  };

  const upload = () => void (running.current = Promise.all([running.current, pickAndStore()]));

  return { upload, finished: () => running.current };
}
