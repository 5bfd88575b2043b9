import { getRandomBytes } from 'expo-crypto';
import { bytesToHex } from '@noble/hashes/utils.js';
import { pickDocument } from '@/platform/documentPicker';
import { type LocalFile, sendForm } from '@/platform/sendForm';
import { settings } from '@/platform/settings';
import { logFailure } from './requests';
import { signedFields, type StorageAccess } from './storageForm';

export const s3: StorageAccess & { address: string } = settings.storage;

const addressOf = ({ address, bucket }: typeof s3) => address || `${settings.serverAddress}/storage/${bucket}`;

/** Stands where a photo is missing. */
export const noImageLink = `${addressOf(s3)}/NO_COMPANYNAME/no-image-symbol-shadow-missing-available-icon-vector-46405288.jpg`;

type KeyPrefix = 'uploads/' | 'clientChat/' | 'uploadsFromApp/' | 'appUploads/';

export type UploadOptions = typeof s3 & { keyPrefix: KeyPrefix; successActionStatus: number };

type UploadResult =
  | { status: number; body: { postResponse: { location?: string } }; error?: undefined }
  | { error: Error; body?: undefined };

const hasLink = (answer: string) => /<Location>(?!null<)[^<]/.test(answer);

const inPath = (key: string) => key.split('/').map(encodeURIComponent).join('/');

export const s3Upload = {
  /** Stores a file under its own name, in a folder of its own below the prefix. Never rejects. */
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
      // Storages answer with the link each in a way of its own: "+" is a blank or a plus, some leave out "https://".
      // The file lies where it was sent, under its key.
      const location = hasLink(text) ? `${addressOf(storage)}/${inPath(key)}` : undefined;
      return { status, body: { postResponse: { location } } };
    } catch (error) {
      return { error: error instanceof Error ? error : new Error(String(error)) };
    }
  },
};

/** The link of a stored file; nothing when the upload failed. */
export function uploadedLink(result: UploadResult | undefined): string | undefined {
  const location = result?.body?.postResponse.location;
  return location && location !== 'null' ? location : undefined;
}

export const NOT_UPLOADED = 'File not uploaded!!';
export const PICKING_CANCELLED = 'Document picking cancelled';

/**
 * Lets the user pick one file and stores it. Gives its link, or one of the two texts above,
 * or nothing when no file was picked.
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
