import { Platform } from 'react-native';
import BlobUtil from 'react-native-blob-util';
import { requireKind } from './addresses';
import type { Download } from './download';
import { safeFileName } from './fileNames';
import { shareDownload } from './shareDownload';

const ANDROID_10 = 29;

/** Saves a file among the phone's downloads. The system's download manager then shows a notification that opens it. */
export async function downloadFile(download: Download): Promise<void> {
  // Earlier versions of Android would need a permission to save it.
  if (Number(Platform.Version) < ANDROID_10) return shareDownload(download);
  const { address, name, headers, description = 'File downloaded by download manager.' } = download;
  requireKind(address, 'web');
  const title = safeFileName(name);
  const addAndroidDownloads = {
    useDownloadManager: true,
    notification: true,
    storeInDownloads: true,
    title,
    description,
    // Some file servers send no type. The notification could not open the PDF then.
    ...(/\.pdf$/i.test(title) && { mime: 'application/pdf' }),
  };
  await BlobUtil.config({ addAndroidDownloads }).fetch('GET', address, headers);
}
