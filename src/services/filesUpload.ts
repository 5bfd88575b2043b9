import { type LocalFile, sendForm } from '@/platform/sendForm';
import { settings } from '@/platform/settings';
import { constants } from './constants';
import { bearer } from './requests';
import { url } from './url';

/**
 * Sends files to the upload service in one request. Returns their links, or an empty list if the service refuses them.
 * Rejects if the service can't be reached.
 */
export async function FilesUpload(files: LocalFile[]): Promise<string[]> {
  console.log('Files : ', files.length);
  const { text } = await sendForm({
    method: 'PUT',
    address: url(constants.S3_BUCKET, '/api/upload/'),
    headers: bearer(),
    fields: { bucketName: settings.uploadBucketName },
    fileField: 'files',
    files,
  });
  const reply = JSON.parse(text) as { message?: string; locations?: string[] } | null;
  return (reply?.message === 'Success' && reply.locations) || [];
}
