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
