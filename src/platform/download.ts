import { shareDownload } from './shareDownload';

export type Download = {
  address: string;
  /** The file's name with its extension. It may contain characters that the device doesn't allow in file names. */
  name: string;
  /** Request headers. Pass `bearer()` if the services have to know the user, and nothing for other hosts. */
  headers?: Record<string, string>;
  /** What Android's notification about the download says below the name. */
  description?: string;
};

/** Downloads a file and lets the user keep it. Rejects if the download fails. */
export const downloadFile: (download: Download) => Promise<void> = shareDownload;
