import { SweetAlert } from '@/components/feedback/snackbar';
import { systemDialog } from '@/components/overlay/systemDialog';
import { listenToConnection } from '@/platform/connectivity';
import { pickDocument, type PickedFile, PickingCancelled } from '@/platform/documentPicker';
import type { StoredFile } from '@/platform/pickedFile';
import { logFailure } from '@/services/requests';
import { NOT_UPLOADED, s3Upload, uploadedLink, type UploadOptions } from '@/services/upload';

/** Uploads a file and returns its link, or undefined when the upload fails. */
export type Send = (file: PickedFile) => Promise<string | undefined>;

export const toStorage =
  (keyPrefix: UploadOptions['keyPrefix'] = 'uploads/'): Send =>
  async (file) => {
    const result = await s3Upload.put(file, { keyPrefix });
    if (result.error) logFailure('File not uploaded : ', result.error);
    return uploadedLink(result);
  };

/** Uploads a file and returns its link. After a failure the user can retry: a photo just taken may exist nowhere else. */
export const storeFile = async (file: PickedFile, send = toStorage()): Promise<string | undefined> =>
  (await send(file)) ?? ((await askToRetry()) ? storeFile(file, send) : undefined);

/**
 * Wraps `send`: an upload that failed without a connection is retried as soon as the phone is online. For screens that the
 * user can go on using during the upload.
 */
export const retryWhenOnline =
  (send: Send, onWait = () => {}): Send =>
  async (file) =>
    (await send(file)) ?? ((await waitedForConnection(onWait)) ? retryWhenOnline(send, onWait)(file) : undefined);

/** Resolves once the phone is online. Returns whether it was offline before. */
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

export const askToRetry = () =>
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

export type StoreOptions = {
  keyPrefix?: UploadOptions['keyPrefix'];
  /** Uploads each file. By default it goes to the file storage. */
  send?: Send;
  /** Files for which it returns false are not stored. */
  accepts?: (file: PickedFile) => boolean;
  /** The message that the user sees when the picker fails. */
  failure?: string;
  /** Called for each file as soon as it is stored. */
  onStored?: (file: StoredFile) => void;
};

/**
 * Stores the picked files one after another, and returns the stored ones. Tells the user about every failure, but not when
 * they have closed the picker themselves.
 */
export async function pickAndStore(
  pick: () => Promise<PickedFile[]>,
  { keyPrefix, send = toStorage(keyPrefix), accepts = () => true, failure = NOT_UPLOADED, onStored }: StoreOptions = {},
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

/** Lets the user pick one file from the device, stores it and returns its link. */
export const pickFile = async () => (await pickAndStore(pickDocument, { send: retryWhenOnline(toStorage()) }))[0]?.link;

/** The documents that offices exchange: older Excel workbooks, PDFs and CSV files. Android knows CSV by two media types. */
export const officeDocuments = ['application/vnd.ms-excel', 'application/pdf', 'text/csv', 'text/comma-separated-values'];
