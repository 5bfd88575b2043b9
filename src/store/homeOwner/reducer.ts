import { createReducer } from '@reduxjs/toolkit';
import {
  clearMembersList,
  saveClientId,
  saveEmail,
  savePassword,
  setFooterTab,
  setPasswordChangeToast,
  updateMembersList,
  updateSingleMember,
} from './actions';
import type { HomeOwnerState } from './types';

const initial: HomeOwnerState = {
  homeOwnerEmail: '',
  homeOwnerPassword: '',
  clientId: '',
  membersList: [],
  footerTab: '',
  passwordChangeToast: false,
};

export const homeOwnerDetails = createReducer(initial, (builder) => {
  builder
    .addCase(saveEmail, (state, { payload }) => {
      state.homeOwnerEmail = payload;
    })
    .addCase(savePassword, (state, { payload }) => {
      state.homeOwnerPassword = payload;
    })
    .addCase(saveClientId, (state, { payload }) => {
      state.clientId = payload;
    })
    .addCase(updateMembersList, (state, { payload }) => {
      state.membersList.push(payload);
    })
    .addCase(clearMembersList, (state) => {
      state.membersList = [];
    })
    .addCase(updateSingleMember, (state, { payload: { member, i } }) => {
      if (member === 'remove') state.membersList.splice(i, 1);
      else state.membersList[i] = member;
    })
    .addCase(setFooterTab, (state, { payload }) => {
      state.footerTab = payload;
    })
    .addCase(setPasswordChangeToast, (state, { payload }) => {
      state.passwordChangeToast = payload;
    });
});
