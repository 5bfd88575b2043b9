import { createAction } from '@reduxjs/toolkit';
import type { FolderRecord } from '@/domain/files/types';
import type { AnyRecord } from '../records';
import {
  INITIALIZE_NEW_APPROVAL_STATUS_ARR,
  INITIALIZE_NEW_ARCHIVE_ARR,
  INITIALIZE_NEW_FILES_ARR,
  INITIALIZE_NEW_SITE_ISSUES_ARR,
  INITIALIZE_NEW_TRANSMITTALS_ARR,
} from './types';

export const initializeNewFilesArr = createAction<FolderRecord[]>(INITIALIZE_NEW_FILES_ARR);
export const initializeNewApprovalStatusArr = createAction<AnyRecord[]>(INITIALIZE_NEW_APPROVAL_STATUS_ARR);
export const initializeNewTransmittalsArr = createAction<AnyRecord[]>(INITIALIZE_NEW_TRANSMITTALS_ARR);
export const initializeNewSiteIssuesArr = createAction<AnyRecord[]>(INITIALIZE_NEW_SITE_ISSUES_ARR);
export const initializeNewArchiveArr = createAction<AnyRecord[]>(INITIALIZE_NEW_ARCHIVE_ARR);
