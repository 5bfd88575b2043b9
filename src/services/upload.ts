import { getRandomBytes } from 'expo-crypto';
import { bytesToHex } from '@noble/hashes/utils.js';
import { pickDocument } from '@/platform/documentPicker';
import { type LocalFile, sendForm } from '@/platform/sendForm';
import { settings } from '@/platform/settings';
import { logFailure } from './requests';
import { signedFields, type StorageAccess } from './storageForm';

export const s3: StorageAccess & { address: string } = settings.storage;

const addressOf = ({ address, bucket }: typeof s3) => address || `${settings.serverAddress}/storage/${bucket}`;

/** Shown in place of a missing photo. */
export const noImageLink = `${addressOf(s3)}/NO_COMPANYNAME/no-image-symbol-shadow-missing-available-icon-vector-46405288.jpg`;

type KeyPrefix = 'uploads/' | 'clientChat/' | 'uploadsFromApp/' | 'appUploads/';

export type UploadOptions = typeof s3 & { keyPrefix: KeyPrefix; successActionStatus: number };

type UploadResult =
  | { status: number; body: { postResponse: { location?: string } }; error?: undefined }
  | { error: Error; body?: undefined };

const hasLink = (answer: string) => /<Location>(?!null<)[^<]/.test(answer);

const inPath = (key: string) => key.split('/').map(encodeURIComponent).join('/');

export const s3Upload = {
  /** Stores a file under its own name, in a new folder below the prefix. Never rejects. */
  async put(file: LocalFile, options: Partial<UploadOptions> = {}): Promise<UploadResult> {
    const { keyPrefix = 'uploads/', successActionStatus = 201, ...storage } = { ...s3, ...options };
    try {
      const key = `${keyPrefix}${bytesToHex(getRandomBytes(16))}/${file.name}`;
      const type = file.type || 'application/octet-stream';
      const object = { key, 'Content-Type': type, success_action_status: String(successActionStatus) };
      const { status, text } = await sendForm({
        method: 'POST',
        address: addressOf(storage),
        fields: signedFields(object, storage),
        fileField: 'file',
        files: [{ ...file, type }],
      });
      if (status !== successActionStatus) throw new Error(`The storage answered ${status}`);
      // Build the link from the key, not from the answer: storages write the link in different ways ("+" can be a space or
      // a plus, some omit "https://").
      const location = hasLink(text) ? `${addressOf(storage)}/${inPath(key)}` : undefined;
      return { status, body: { postResponse: { location } } };
    } catch (error) {
      return { error: error instanceof Error ? error : new Error(String(error)) };
    }
  },
};

/** Returns the link of an uploaded file, or undefined if the upload failed. */
export function uploadedLink(result: UploadResult | undefined): string | undefined {
  const location = result?.body?.postResponse.location;
  return location && location !== 'null' ? location : undefined;
}

export const NOT_UPLOADED = 'File not uploaded!!';
export const PICKING_CANCELLED = 'Document picking cancelled';

/**
 * Lets the user pick one file and uploads it. Returns the file's link, one of the two messages above, or undefined if the
 * user picked no file.
 */
export async function pickAndUpload({ images = false } = {}): Promise<string | undefined> {
  try {
    const [file] = await pickDocument({ images });
    if (!file) return undefined;
    return uploadedLink(await s3Upload.put(file)) ?? NOT_UPLOADED;
  } catch (error) {
    logFailure('Error picking document: ', error);
    return PICKING_CANCELLED;
  }
}
