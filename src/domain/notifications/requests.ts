import { get, post } from '@/services/operations';
import { userIdParam } from '@/services/signedInUser';

export const PAGE_SIZE = 40;

/** Loads one page of notifications, newest first. The services call the page number `skip`; it begins at 1. */
export const getNotifications = (page: number) =>
  get('/api/notifications/get-notifications', { limit: PAGE_SIZE, skip: page, ...userIdParam() });

export const searchNotifications = (string: string) =>
  post('/api/notifications/search-notifications', { string }, userIdParam());

export const markRead = (id: string) =>
  post('/api/notifications/add-readedBy', { ids: [id], ...userIdParam() }, userIdParam());

export const markAllRead = () => post('/api/notifications/read-all-notifications', undefined, userIdParam());

export const getUnreadCount = () => get('/api/notifications/get-unread-notification-count', userIdParam());
