import type { FolderRecord } from '@/domain/files/types';
import type { AnyRecord } from '../records';

export const INITIALIZE_NEW_FILES_ARR = 'INITIALIZE_NEW_FILES_ARR';
export const INITIALIZE_NEW_APPROVAL_STATUS_ARR = 'INITIALIZE_NEW_APPROVAL_STATUS_ARR';
export const INITIALIZE_NEW_TRANSMITTALS_ARR = 'INITIALIZE_NEW_TRANSMITTALS_ARR';
export const INITIALIZE_NEW_SITE_ISSUES_ARR = 'INITIALIZE_NEW_SITE_ISSUES_ARR';
export const INITIALIZE_NEW_ARCHIVE_ARR = 'INITIALIZE_NEW_ARCHIVE_ARR';

/** The lists of the project that the app has loaded last. */
export type NewFileManagerState = {
  /** The folders at the top level. */
  newFilesArr: FolderRecord[];
  newApprovalStatusArr: AnyRecord[];
  newTransmittalsArr: AnyRecord[];
  newSiteIssuesArr: AnyRecord[];
  newArchiveArr: AnyRecord[];
};
