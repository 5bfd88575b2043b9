import { SweetAlert } from '@/components/feedback/snackbar';
import { systemDialog } from '@/components/overlay/systemDialog';
import { type PickedFile, PickingCancelled, pickDocument } from '@/platform/documentPicker';
import { logFailure } from '@/services/requests';
import { NOT_UPLOADED, s3Upload, uploadedLink, type UploadOptions } from '@/services/upload';

/** Gives the stored file's link. After a failure it can be sent again: a photo just taken may exist nowhere else. */
export async function storeFile(file: PickedFile, keyPrefix: UploadOptions['keyPrefix'] = 'uploads/'): Promise<string | undefined> {
  const result = await s3Upload.put(file, { keyPrefix });
  if (result.error) logFailure('File not uploaded : ', result.error);
  return uploadedLink(result) ?? ((await asksAgain()) ? storeFile(file, keyPrefix) : undefined);
}

const asksAgain = () =>
  new Promise<boolean>((answer) =>
    systemDialog({
      title: NOT_UPLOADED,
      text: 'The connection may be weak here. The file is kept until you cancel.',
      buttons: [
        { label: 'Cancel', kind: 'cancel', onPress: () => answer(false) },
        { label: 'Try again', onPress: () => answer(true) },
      ],
    }),
  );

/** Gives the link of the stored file; nothing when there is none, which is said unless it was the user's wish. */
export async function pickAndStore(
  pick: () => Promise<PickedFile[]>,
  accepts: (file: PickedFile) => boolean = () => true,
): Promise<string | undefined> {
  try {
    const [file] = await pick();
    return file && accepts(file) ? await storeFile(file) : undefined;
  } catch (error) {
    if (error instanceof PickingCancelled) return undefined;
    logFailure('No file picked : ', error);
    SweetAlert(NOT_UPLOADED, 'error');
    return undefined;
  }
}

/** Lets the user pick one file of the device. */
export const pickFile = () => pickAndStore(pickDocument);
