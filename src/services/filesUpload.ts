import { appendFile, type LocalFile } from '@/platform/formFile';
import { settings } from '@/platform/settings';
import { constants } from './constants';
import { bearer } from './requests';
import { url } from './url';

/**
 * Sends files to the storage upload service in one request. Gives their links, none when the service
 * refuses; rejects when it can't be reached.
 */
export async function FilesUpload(files: LocalFile[]): Promise<string[]> {
  console.log('Files : ', files.length);
  const form = new FormData();
  form.append('bucketName', settings.uploadBucketName);
  for (const file of files) await appendFile(form, 'files', file);
  const answer = await fetch(url(constants.S3_BUCKET, '/api/upload/'), {
    method: 'PUT',
    headers: bearer(),
    body: form,
  });
  const reply = (await answer.json()) as { message?: string; locations?: string[] } | null;
  return (reply?.message === 'Success' && reply.locations) || [];
}
