import { createAction } from '@reduxjs/toolkit';
import {
  INITIALIZE_PROJECTS_ARR,
  INITIALIZE_TEAM_MEMBERS_ARR,
  type PMAppState,
  SAVE_USER_NAME_IN_BST,
  SET_ATTENDANCE_STATUS_PUNCH_IN,
  SET_ATTENDANCE_STATUS_PUNCH_OUT,
  SET_FOOTER_TAB,
} from './types';

export const initializeProjectsArr = createAction<PMAppState['projectsArr']>(INITIALIZE_PROJECTS_ARR);
export const initializeTeamMembersArr = createAction<PMAppState['teamMembersArr']>(INITIALIZE_TEAM_MEMBERS_ARR);
/** Also sets the tab of the home-owner portal, because both slices handle this action type. */
export const setFooterTab = createAction<string>(SET_FOOTER_TAB);
export const setIsPunchedIn = createAction<boolean>(SET_ATTENDANCE_STATUS_PUNCH_IN);
export const setIsPunchedOut = createAction<boolean>(SET_ATTENDANCE_STATUS_PUNCH_OUT);
/** Saves a user's name, or the user without a name if the directory doesn't know them. */
export const saveUserNameInBST = createAction<{ userId: string; name?: string }>(SAVE_USER_NAME_IN_BST);
