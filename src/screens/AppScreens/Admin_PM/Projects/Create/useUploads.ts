import { useRef } from 'react';
import { SweetAlert } from '@/components/feedback/snackbar';
import { type PickedFile, PickingCancelled, pickDocument } from '@/platform/documentPicker';
import { logFailure } from '@/services/requests';
import { NOT_UPLOADED, s3, s3Upload, uploadedLink } from '@/services/upload';

type Add = (pick: readonly string[], link: string) => void;

/** Uploads picked pictures one after another. `add` gets the link of each, and the earlier links of the same pick. */
export function useUploads(add: Add): { upload: () => Promise<void>; finished: () => Promise<unknown> } {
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

  const upload = async () => {
    try {
      const files = await pickDocument({ images: true, multiple: true });
      running.current = Promise.all([running.current, store(files)]);
    } catch (error) {
      if (!(error instanceof PickingCancelled)) SweetAlert('could not send message !!!', 'error');
    }
  };

  return { upload, finished: () => running.current };
}
