import { shareDownload } from './shareDownload';

export type Download = {
  address: string;
  /** With its ending. Names from records may hold anything. */
  name: string;
  /** Of the request: `bearer()` where one of the services wants to know who asks, never for other hosts. */
  headers?: Record<string, string>;
};

/** Fetches a file and lets the user keep it. Rejects when it can't be had. */
export const downloadFile: (download: Download) => Promise<void> = shareDownload;
