import './unfrozen';
import { combineReducers } from '@reduxjs/toolkit';
import { chatReducer } from './chat/reducer';
import { dprReducer } from './dpr/reducer';
import { fileManagerReducer } from './fileManager/reducer';
import { homeOwnerDetails } from './homeOwner/reducer';
import { leadManagementReducer } from './leadManagement/reducer';
import { LoaderReducer } from './loader/reducer';
import { newFileManagerReducer } from './newFileManager/reducer';
import { observationReducer } from './observation/reducer';
import { PMAppReducer } from './pmApp/reducer';
import { quotationReducer } from './quotation/reducer';
import { taskManagerReducer } from './taskManager/reducer';
import { TaskManReducer } from './taskMan/reducer';
import { timelineReducer } from './timeline/reducer';
import { userInfoReducer } from './userInfo/reducer';

// Screens load what they show by `useLoaded`. The `leadManagement` and `quotation` slices, which no screen reads,
// `services/storeLoaders` and other unused exports are part of the app's agreed interface: don't use them in new code, and
// don't delete them.
export const rootReducer = combineReducers({
  homeOwnerOnboarding: homeOwnerDetails,
  taskManagerReducer,
  userInfoReducer,
  dprReducer,
  observationReducer,
  timelineReducer,
  PMAppReducer,
  fileManagerReducer,
  newFileManagerReducer,
  leadManagementReducer,
  quotationReducer,
  LoaderReducer,
  TaskManReducer,
  chatReducer,
});

export type RootState = ReturnType<typeof rootReducer>;
