import type { AnyRecord } from '../records';

export const SetNotiCount = 'SetNotiCount';
export const SetProName = 'SetProName';
export const SetProID = 'SetProID';
export const SetLastPushNotiId = 'SetLastPushNotiId';
export const SetPushNotiList = 'SetPushNotiList';

export type LoaderState = {
  /** The number of unread notifications, shown at the bell. */
  notiCount: number;
  /** The name and id of the current project. */
  proName: string;
  proID: string;
  lastPushNotiId: string;
  pushNotiList: AnyRecord[];
};
