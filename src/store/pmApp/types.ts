import type { AnyRecord } from '../records';
import type { BST } from './nameTree';

export const INITIALIZE_PROJECTS_ARR = 'INITIALIZE_PROJECTS_ARR';
export const INITIALIZE_TEAM_MEMBERS_ARR = 'INITIALIZE_TEAM_MEMBERS_ARR';
export const SET_FOOTER_TAB = 'SET_FOOTER_TAB';
export const SET_ATTENDANCE_STATUS_PUNCH_IN = 'SET_ATTENDANCE_STATUS_PUNCH_IN';
export const SET_ATTENDANCE_STATUS_PUNCH_OUT = 'SET_ATTENDANCE_STATUS_PUNCH_OUT';
export const SAVE_USER_NAME_IN_BST = 'SAVE_USER_NAME_IN_BST';

export type PMAppState = {
  /** The user's active projects. */
  projectsArr: AnyRecord[];
  teamMembersArr: { memberId: string; memberName: string }[];
  /** The highlighted tab of the staff tab bar. */
  footerTab: string;
  punchedIn: boolean;
  punchedOut: boolean;
  /** The user names by id. The reducer changes this field in place, unlike all others. */
  bst: BST;
};
