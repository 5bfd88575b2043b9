import { SweetAlert } from '@/components/feedback/snackbar';
import { systemDialog } from '@/components/overlay/systemDialog';
import { listenToConnection } from '@/platform/connectivity';
import { pickDocument, type PickedFile, PickingCancelled } from '@/platform/documentPicker';
import type { StoredFile } from '@/platform/pickedFile';
import { logFailure } from '@/services/requests';
import { NOT_UPLOADED, s3Upload, uploadedLink, type UploadOptions } from '@/services/upload';

/** Sends a file away and gives its link; nothing when that fails. */
export type Send = (file: PickedFile) => Promise<string | undefined>;

export const toStorage =
  (keyPrefix: UploadOptions['keyPrefix'] = 'uploads/'): Send =>
  async (file) => {
    const result = await s3Upload.put(file, { keyPrefix });
    if (result.error) logFailure('File not uploaded : ', result.error);
    return uploadedLink(result);
  };

/** Gives the stored file's link. After a failure it can be sent again: a photo just taken may exist nowhere else. */
export const storeFile = async (file: PickedFile, send = toStorage()): Promise<string | undefined> =>
  (await send(file)) ?? ((await asksAgain()) ? storeFile(file, send) : undefined);

/** For who can go on meanwhile: what a missing connection holds up is sent as soon as the phone has one. */
export const retryWhenOnline =
  (send: Send, onWait = () => {}): Send =>
  async (file) =>
    (await send(file)) ?? ((await waitedForConnection(onWait)) ? retryWhenOnline(send, onWait)(file) : undefined);

/** Resolves once the phone is connected, and tells whether it wasn't. */
async function waitedForConnection(onWait: () => void) {
  let waited = false;
  let stop = () => {};
  await new Promise<void>((resolve) => {
    stop = listenToConnection(({ isConnected }) => {
      if (isConnected !== false) return resolve();
      waited = true;
      onWait();
    });
  });
  stop();
  return waited;
}

export const asksAgain = () =>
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

export type Storing = {
  keyPrefix?: UploadOptions['keyPrefix'];
  /** Where else than to the storage. */
  send?: Send;
  /** A file that isn't accepted is not stored. */
  accepts?: (file: PickedFile) => boolean;
  /** Said when the picker fails. */
  failure?: string;
  /** Hears of each file as soon as it is stored. */
  onStored?: (file: StoredFile) => void;
};

/**
 * Stores what was picked, one file after the other, and gives what is stored. None is left out without a word,
 * unless it was the user's wish.
 */
export async function pickAndStore(
  pick: () => Promise<PickedFile[]>,
  { keyPrefix, send = toStorage(keyPrefix), accepts = () => true, failure = NOT_UPLOADED, onStored }: Storing = {},
): Promise<StoredFile[]> {
  const stored: StoredFile[] = [];
  try {
    for (const picked of (await pick()).filter(accepts)) {
      const link = await storeFile(picked, send);
      if (!link) continue;
      const file = { link, name: picked.name, type: picked.type, size: picked.size };
      stored.push(file);
      onStored?.(file);
    }
  } catch (error) {
    if (!(error instanceof PickingCancelled)) {
      logFailure('No file picked : ', error);
      SweetAlert(failure, 'error');
    }
  }
  return stored;
}

/** Lets the user pick one file of the device; gives its link. */
export const pickFile = async () => (await pickAndStore(pickDocument, { send: retryWhenOnline(toStorage()) }))[0]?.link;

/** What offices send around: older Excel workbooks, PDFs, and CSV, which Android knows by two names. */
export const officeDocuments = ['application/vnd.ms-excel', 'application/pdf', 'text/csv', 'text/comma-separated-values'];
