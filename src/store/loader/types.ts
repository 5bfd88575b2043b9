import type { AnyRecord } from '../records';

export const SetNotiCount = 'SetNotiCount';
export const SetProName = 'SetProName';
export const SetProID = 'SetProID';
export const SetLastPushNotiId = 'SetLastPushNotiId';
export const SetPushNotiList = 'SetPushNotiList';

export type LoaderState = {
  /** Unread bell notifications. */
  notiCount: number;
  /** The current project. */
  proName: string;
  proID: string;
  lastPushNotiId: string;
  pushNotiList: AnyRecord[];
};
