import { createAction } from '@reduxjs/toolkit';
import type { AnyRecord } from '../records';

export const saveEmail = createAction<string>('SAVE_EMAIL_HOMEOWNER');
export const savePassword = createAction<string>('SAVE_PASSWORD_HOMEOWNER');
export const saveClientId = createAction<string>('SAVE_CLIENT_ID');
export const updateMembersList = createAction<AnyRecord>('UPDATE_MEMBERS_LIST');
export const clearMembersList = createAction('CLEAR_MEMBERS_LIST');

/** Replaces the member at index `i`, or removes it if `member` is "remove". */
export const updateSingleMember = createAction('UPDATE_SINGLE_MEMBER', (member: AnyRecord | 'remove', i: number) => ({
  payload: { member, i },
}));

/** Also sets the tab of the staff tab bar, because both slices handle this action type. */
export const setFooterTab = createAction<string>('SET_FOOTER_TAB');
export const setPasswordChangeToast = createAction<boolean>('SET_PASSWORD_CHANGE_TOAST');
