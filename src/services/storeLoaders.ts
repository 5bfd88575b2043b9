import { getStore } from '@/store';
import { getUnreadMessagesCount } from '@/store/chat/actions';
import { initializeDPRArr, initializeDPRMaterialRequestArr, initializeDPRTasksArr } from '@/store/dpr/actions';
import { initializeFilesArr } from '@/store/fileManager/actions';
import { initializeLeadsArr } from '@/store/leadManagement/actions';
import { initializeObservationArr } from '@/store/observation/actions';
import { initializeQuoArr, setQuotationData } from '@/store/quotation/actions';
import type { AnyRecord } from '@/store/records';
import { initializeTasksArr } from '@/store/taskManager/actions';
import { initializeSingleTimelineTasksArr } from '@/store/timeline/actions';
import { constants } from './constants';
import { getReq, logFailure } from './requests';
import { signedInUserId } from './signedInUser';
import { url } from './url';

type List = AnyRecord[] | null | undefined;

async function load<Body>(address: string, store: (body: Body) => void): Promise<void> {
  const userId = signedInUserId();
  const result = await getReq<Body>(address);
  if (result.error) logFailure('Error while loading : ', result.error);
  // Another user may have signed in meanwhile.
  else if (signedInUserId() === userId) store(result.data);
}

const ofUser = (path: string) => url(constants.PMT_BASE, path, { userId: signedInUserId() });

const TASK_LISTS = [
  '/api/timelines2/get-all-tasks',
  '/api/timelines2/get-my-tasks',
  '/api/timelines2/get-assigned-tasks',
];

/** Tab 1 holds all tasks, 2 the user's own, 3 those that the user assigned. */
export async function fetchTasks(tab = 1) {
  const path = TASK_LISTS[tab - 1];
  if (path) await load<List>(ofUser(path), (body) => getStore().dispatch(initializeTasksArr(body ?? [])));
}

export const fetchDPRTasks = () =>
  load<List>(ofUser('/api/daily-report/get-tasks-tl'), (body) =>
    getStore().dispatch(initializeDPRTasksArr(body ?? [])),
  );

export const fetchDPRMaterialRequests = () =>
  load<List>(ofUser('/api/material-request/get-material-requests'), (body) =>
    getStore().dispatch(initializeDPRMaterialRequestArr(body ?? [])),
  );

export const fetchDPR = () =>
  load<List>(ofUser('/api/daily-report/get-daily-report'), (body) => getStore().dispatch(initializeDPRArr(body ?? [])));

export const fetchSingleTimelineDetails = (id: string) =>
  load<{ timlineTasks?: AnyRecord[] } | null>(
    url(constants.PMT_BASE, '/api/timelines2/get-timeline', { id, userId: signedInUserId() }),
    (body) => getStore().dispatch(initializeSingleTimelineTasksArr(body?.timlineTasks ?? [])),
  );

export const fetchObservationArr = (projectId: string, userId: string, type: string | number) =>
  load<List>(url(constants.PMT_BASE, '/api/timelines2/get-observations', { projectId, userId, type }), (body) =>
    getStore().dispatch(initializeObservationArr(body ?? [])),
  );

/** Gives the list at an address to a receiver, the latest entry first. */
export const StoreFilesData = <Entry = AnyRecord>(address: string, receive: (entries: Entry[]) => void) =>
  load<Entry[] | null>(address, (body) => receive((body ?? []).toReversed()));

export const fetchFilesArr = (address: string) =>
  StoreFilesData(address, (entries) => getStore().dispatch(initializeFilesArr(entries)));

export const fetchAllLeads = (address: string) =>
  load<{ data?: { data?: AnyRecord[] } } | null>(address, (body) =>
    getStore().dispatch(initializeLeadsArr(body?.data?.data ?? [])),
  );

export const fetchSingleQuotationDetails = (address: string) =>
  load<List>(address, (body) => getStore().dispatch(initializeQuoArr(body ?? [])));

export const getQuotationData = (address: string) =>
  load<unknown>(address, (body) => getStore().dispatch(setQuotationData(body)));

/** Counts the user's unread chat messages over all rooms. */
export async function getUnreadMsgCountFunction(userId: string | null | undefined) {
  if (!userId) return;
  await load<{ unReadCount?: number | string }[] | null>(
    url(constants.CHAT_BASE, '/rooms/unread-message-count-by-userId-app', { userId }),
    (rooms) => {
      const counts = (rooms ?? []).map(({ unReadCount }) => Number.parseInt(String(unReadCount), 10) || 0);
      getStore().dispatch(getUnreadMessagesCount(counts.reduce((sum, count) => sum + count, 0)));
    },
  );
}
