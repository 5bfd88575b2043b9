import type { AnyRecord } from '../records';

export const SetLoader = 'SetLoader';
export const SetNotiCount = 'SetNotiCount';
export const SetProName = 'SetProName';
export const SetProID = 'SetProID';
export const SetLastPushNotiId = 'SetLastPushNotiId';
export const SetPushNotiList = 'SetPushNotiList';

export type LoaderState = {
  /** True while a request of the sign-in or the project picker runs. */
  loader: boolean;
  /** The number of unread notifications, shown at the bell. */
  notiCount: number;
  /** The name and id of the current project. */
  proName: string;
  proID: string;
  lastPushNotiId: string;
  pushNotiList: AnyRecord[];
};
