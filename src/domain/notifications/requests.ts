import { constants } from '@/services/constants';
import type { NotificationRecord } from '@/services/notifications';
import { getReq, postReq } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { url } from '@/services/url';

const address = (path: string, query: Record<string, number> = {}) =>
  url(constants.NOTIFY_BASE, `/api/notifications/${path}`, { ...query, userId: signedInUserId() });

const PAGE_SIZE = 40;

/** Newest first. The service counts pages, from 1, under the name `skip`. */
export const getNotifications = (page: number) =>
  getReq<NotificationRecord[]>(address('get-notifications', { limit: PAGE_SIZE, skip: page }));

export const searchNotifications = (string: string) =>
  postReq<NotificationRecord[]>(address('search-notifications'), { string });

export const markRead = (id: string) =>
  postReq(address('add-readedBy'), { ids: [id], userId: signedInUserId() });

export const markAllRead = () => postReq(address('read-all-notifications'));

export type UnreadCount = { unreadNotification: number };

export const getUnreadCount = () => getReq<UnreadCount>(address('get-unread-notification-count'));
