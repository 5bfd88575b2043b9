import { decrementPercent, getProgress, getStatus, incrementPercent } from '@/domain/tasks/progress';
import {
  calculateNumberOfDays,
  convertDateToCreateTaskFormat,
  convertDateToDayMonthYear,
  convertDateToPlainFormat,
  convertRDPToND,
} from './dates';
import { createLog, encodeFileLinkArr, saveFileLogs } from './logs';
import { shortened } from './names';
import * as loaders from './storeLoaders';
import { pickAndUpload } from './upload';
import { getNameByUserId } from './userLookup';

export { DateCompare } from './dates';
export { validateEmail } from './inputChecks';

const SHORT_NAME = 10;

/** All shared helper functions in one object. */
export const utilFunctions = {
  calculateNumberOfDays,
  convertDateToDayMonthYear,
  convertDateToCreateTaskFormat,
  convertDateToPlainFormat,
  convertRDPToND,
  getStatus,
  getProgress,
  incrementPercent,
  decrementPercent,
  getShortName: (text: string | null | undefined) => shortened(text ?? '', SHORT_NAME),
  /** Whether an entry of a project's file list is a folder. */
  isFolder: (entry: object) => 'folderName' in entry,
  createLog,
  saveFileLogs,
  encodeFileLinkArr,
  ...loaders,
  getNameByUserId,
  uploadFile: () => pickAndUpload(),
  uploadFileInProfileSection: () => pickAndUpload({ images: true }),
};
