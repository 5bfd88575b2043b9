/*
 * Holds the projects, team members, footer tab, attendance flags and name tree of the staff app.
 * Most cases just replace one field by the payload. A name is inserted into the tree instead,
 * which Immer doesn't draft because it is a class instance.
 */
import { createReducer } from '@reduxjs/toolkit';
import {
  initializeProjectsArr,
  initializeTeamMembersArr,
  saveUserNameInBST,
  setFooterTab,
  setIsPunchedIn,
  setIsPunchedOut,
} from './actions';
import { BST } from './nameTree';
import type { PMAppState } from './types';

/**
 * A function, so that each new state gets its own tree; a shared `BST` would carry names from one
 * store into the next.
 */
const initial = (): PMAppState => ({
  projectsArr: [],
  teamMembersArr: [],
  footerTab: 'home',
  punchedIn: false,
  punchedOut: false,
  bst: new BST(),
});

export const PMAppReducer = createReducer(initial, (builder) => {
  builder
    .addCase(initializeProjectsArr, (state, { payload }) => {
      state.projectsArr = payload;
    })
    .addCase(initializeTeamMembersArr, (state, { payload }) => {
      state.teamMembersArr = payload;
    })
    .addCase(setFooterTab, (state, { payload }) => {
      state.footerTab = payload;
    })
    .addCase(setIsPunchedIn, (state, { payload }) => {
      state.punchedIn = payload;
    })
    .addCase(setIsPunchedOut, (state, { payload }) => {
      state.punchedOut = payload;
    })
    .addCase(saveUserNameInBST, (state, { payload: { userId, name } }) => {
      const { bst } = state;
      // Only null means that the id is new. A user saved without a name yields undefined, so a
      // name that comes later is ignored.
      if (bst.getName(bst.getRootNode(), userId) === null) bst.insert(userId, name);
      // `insert` changes the tree in place. Return a new slice, or no selector would notice the name.
      return { ...state };
    });
});
