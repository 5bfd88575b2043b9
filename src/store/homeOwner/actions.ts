import { createAction } from '@reduxjs/toolkit';
import type { AnyRecord } from '../records';

export const saveEmail = createAction<string>('SAVE_EMAIL_HOMEOWNER');
export const savePassword = createAction<string>('SAVE_PASSWORD_HOMEOWNER');
export const saveClientId = createAction<string>('SAVE_CLIENT_ID');
export const updateMembersList = createAction<AnyRecord>('UPDATE_MEMBERS_LIST');
export const clearMembersList = createAction('CLEAR_MEMBERS_LIST');

/** Puts another member at a place of the list; "remove" takes the one there out. */
export const updateSingleMember = createAction('UPDATE_SINGLE_MEMBER', (member: AnyRecord | 'remove', i: number) => ({
  payload: { member, i },
}));

/** Also the staff tab bar's tab: both slices handle the type. */
export const setFooterTab = createAction<string>('SET_FOOTER_TAB');
export const setPasswordChangeToast = createAction<boolean>('SET_PASSWORD_CHANGE_TOAST');
