import type { UnknownAction } from '@reduxjs/toolkit';
import type { Observation } from '@/domain/observations/types';
import type { TaskRecord } from '@/domain/tasks/types';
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
import { latestFirst, listOf } from './loading';
import { getReq, logFailure, readAnswer } from './requests';
import { signedInUserId } from './signedInUser';
import { url } from './url';

const orEmpty = <Entry>(body: Entry[] | null | undefined) => body ?? [];
const latestOrEmpty = <Entry>(body: Entry[] | null | undefined) => latestFirst(body ?? []);

/** Gives whether an answer came that could be read. */
async function load<Body, T>(address: string, read: (body: Body) => T | undefined, receive: (found: T) => void): Promise<boolean> {
  const userId = signedInUserId();
  const { data, error } = readAnswer(await getReq<Body>(address), read);
  if (error) logFailure('Error while loading : ', error);
  // Another user may have signed in meanwhile.
  else if (signedInUserId() === userId) receive(data);
  return error === undefined;
}

/** By action, what was last asked for: another project's list may answer later. */
const asked = new Map<string, string>();

function loadIntoStore<Body, Payload>(
  address: string,
  action: { type: string; (payload: Payload): UnknownAction },
  read: (body: Body) => Payload | undefined,
) {
  asked.set(action.type, address);
  return load(address, read, (found) => {
    if (asked.get(action.type) === address) getStore().dispatch(action(found));
  });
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
  if (path) await loadIntoStore(ofUser(path), initializeTasksArr, orEmpty<AnyRecord>);
}

export const fetchDPRTasks = () =>
  loadIntoStore(ofUser('/api/daily-report/get-tasks-tl'), initializeDPRTasksArr, orEmpty<TaskRecord>);

export const fetchDPRMaterialRequests = () =>
  loadIntoStore(ofUser('/api/material-request/get-material-requests'), initializeDPRMaterialRequestArr, orEmpty<TaskRecord>);

export const fetchDPR = () => loadIntoStore(ofUser('/api/daily-report/get-daily-report'), initializeDPRArr, orEmpty<AnyRecord>);

export const fetchSingleTimelineDetails = (id: string) =>
  loadIntoStore(
    url(constants.PMT_BASE, '/api/timelines2/get-timeline', { id, userId: signedInUserId() }),
    initializeSingleTimelineTasksArr,
    (body: { timlineTasks?: TaskRecord[] }) => listOf(body.timlineTasks),
  );

export const fetchObservationArr = (projectId: string, userId: string, type: string | number) =>
  loadIntoStore(
    url(constants.PMT_BASE, '/api/timelines2/get-observations', { projectId, userId, type }),
    initializeObservationArr,
    orEmpty<Observation>,
  );

/** Gives the list at an address to a receiver, the latest entry first. */
export const StoreFilesData = <Entry = AnyRecord>(address: string, receive: (entries: Entry[]) => void) =>
  load(address, latestOrEmpty<Entry>, receive);

export const fetchFilesArr = (address: string) => loadIntoStore(address, initializeFilesArr, latestOrEmpty<AnyRecord>);

export const fetchAllLeads = (address: string) =>
  loadIntoStore(address, initializeLeadsArr, (body: { data?: { data?: AnyRecord[] } } | null) => body?.data?.data ?? []);

export const fetchSingleQuotationDetails = (address: string) => loadIntoStore(address, initializeQuoArr, orEmpty<AnyRecord>);

export const getQuotationData = (address: string) => loadIntoStore(address, setQuotationData, (body: unknown) => body);

type Room = { unReadCount?: number | string };

const countUnread = (rooms: Room[] | null) =>
  (rooms ?? []).reduce((sum, { unReadCount }) => sum + (Number.parseInt(String(unReadCount), 10) || 0), 0);

/** Counts the user's unread chat messages over all rooms. */
export async function getUnreadMsgCountFunction(userId: string | null | undefined) {
  if (!userId) return;
  const address = url(constants.CHAT_BASE, '/rooms/unread-message-count-by-userId-app', { userId });
  await loadIntoStore(address, getUnreadMessagesCount, countUnread);
}
