import type { UnknownAction } from '@reduxjs/toolkit';
import type { FileContainer } from '@/domain/drawings/types';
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
import { latestFirst, listOf } from './loading';
import { addressOf, get, getShared } from './operations';
import { getReq, logFailure, readAnswer, type RequestResult } from './requests';
import { signedInUserId, userIdParam } from './signedInUser';

const orEmpty = <Entry>(body: Entry[] | null | undefined) => listOf(body ?? []);
const latestOrEmpty = <Entry>(body: Entry[] | null | undefined) => latestFirst(body ?? []);

type PendingAnswer<Body> = Promise<RequestResult<Body>>;

/** Passes a readable answer on to `receive`. Returns whether there was one. */
async function load<Body, T>(answer: PendingAnswer<Body>, read: (body: Body) => T | undefined, receive: (found: T) => void): Promise<boolean> {
  const userId = signedInUserId();
  const { data, error } = readAnswer(await answer, read);
  if (error) logFailure('Error while loading : ', error);
  // Another user may have signed in meanwhile.
  else if (signedInUserId() === userId) receive(data);
  return error === undefined;
}

/** The latest request of each action, by the action's type. An older one may answer later, for example for another project. */
const latestRequests = new Map<string, unknown>();

function loadIntoStore<Body, Payload>(
  answer: PendingAnswer<Body>,
  action: { type: string; (payload: Payload): UnknownAction },
  read: (body: Body) => Payload | undefined,
) {
  latestRequests.set(action.type, answer);
  return load(answer, read, (found) => {
    if (latestRequests.get(action.type) === answer) getStore().dispatch(action(found));
  });
}

const TASK_LISTS = [
  '/api/timelines2/get-all-tasks',
  '/api/timelines2/get-my-tasks',
  '/api/timelines2/get-assigned-tasks',
] as const;

/**
 * Loads a list of tasks into the store. Tab 1: all tasks, 2: the user's own, 3: those that the user assigned. Loads only
 * some, because no screen shows this list and a large firm has thousands. A firm's own services ignore the header and return
 * all.
 */
export async function fetchTasks(tab = 1) {
  const path = TASK_LISTS[tab - 1];
  if (path) await loadIntoStore(getReq<AnyRecord[]>(addressOf(path, userIdParam()), { 'X-Latest': '50' }), initializeTasksArr, orEmpty);
}

export const fetchDPRTasks = () => loadIntoStore(get('/api/daily-report/get-tasks-tl', userIdParam()), initializeDPRTasksArr, orEmpty);

export const fetchDPRMaterialRequests = () =>
  loadIntoStore(get('/api/material-request/get-material-requests', userIdParam()), initializeDPRMaterialRequestArr, orEmpty);

export const fetchDPR = () => loadIntoStore(get('/api/daily-report/get-daily-report', userIdParam()), initializeDPRArr, orEmpty);

export const fetchSingleTimelineDetails = (id: string) =>
  loadIntoStore(get('/api/timelines2/get-timeline', { id, ...userIdParam() }), initializeSingleTimelineTasksArr, ({ timlineTasks }) =>
    listOf(timlineTasks),
  );

/** Type 1: all observations of the project, 2: those assigned to the user, 3: those that the user assigned. */
export const fetchObservationArr = (projectId: string, userId: string, type: number) =>
  loadIntoStore(get('/api/timelines2/get-observations', { projectId, userId, type }), initializeObservationArr, orEmpty);

/** Loads the list at an address and passes it to `receive`, with the latest entry first. */
export const StoreFilesData = <Entry = AnyRecord>(address: string, receive: (entries: Entry[]) => void) =>
  load(getReq<Entry[]>(address), latestOrEmpty, receive);

export const fetchFilesArr = (address: string) => loadIntoStore(getReq<FileContainer[]>(address), initializeFilesArr, latestOrEmpty);

export const fetchAllLeads = (address: string) =>
  loadIntoStore(
    getReq<{ data?: { data?: AnyRecord[] } } | null>(address),
    initializeLeadsArr,
    (body) => body?.data?.data ?? [],
  );

export const fetchSingleQuotationDetails = (address: string) =>
  loadIntoStore(getReq<AnyRecord[]>(address), initializeQuoArr, orEmpty);

export const getQuotationData = (address: string) => loadIntoStore(getReq(address), setQuotationData, (body) => body);

type Room = { unReadCount?: number | string };

const countUnread = (rooms: Room[] | null) =>
  (rooms ?? []).reduce((sum, { unReadCount }) => sum + (Number.parseInt(String(unReadCount), 10) || 0), 0);

/** Counts the user's unread chat messages and puts the number into the store. `rooms` can be a running request. */
export async function getUnreadMsgCountFunction(userId: string | null | undefined, rooms?: PendingAnswer<Room[]>) {
  if (!userId) return;
  await loadIntoStore(rooms ?? getShared('/rooms/unread-message-count-by-userId-app', { userId }), getUnreadMessagesCount, countUnread);
}
