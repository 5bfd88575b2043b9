import type { AnyRecord } from '../records';

export const INITIALIZE_NEW_FILES_ARR = 'INITIALIZE_NEW_FILES_ARR';
export const INITIALIZE_NEW_APPROVAL_STATUS_ARR = 'INITIALIZE_NEW_APPROVAL_STATUS_ARR';
export const INITIALIZE_NEW_TRANSMITTALS_ARR = 'INITIALIZE_NEW_TRANSMITTALS_ARR';
export const INITIALIZE_NEW_SITE_ISSUES_ARR = 'INITIALIZE_NEW_SITE_ISSUES_ARR';
export const INITIALIZE_NEW_ARCHIVE_ARR = 'INITIALIZE_NEW_ARCHIVE_ARR';

/** A folder as its project lists it. */
export type FolderRecord = { _id: string; folderName: string; [other: string]: unknown };

/** Lists of the project last loaded. */
export type NewFileManagerState = {
  /** Root folders. */
  newFilesArr: FolderRecord[];
  newApprovalStatusArr: AnyRecord[];
  newTransmittalsArr: AnyRecord[];
  newSiteIssuesArr: AnyRecord[];
  newArchiveArr: AnyRecord[];
};
