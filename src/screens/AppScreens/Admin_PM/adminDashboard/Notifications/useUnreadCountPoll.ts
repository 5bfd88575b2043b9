import { useEffect } from 'react';
import { getUnreadCount } from '@/domain/notifications/requests';
import { storage } from '@/platform/storage';
import { readAnswer } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { every } from '@/services/timing';
import { getStore } from '@/store';
import { setNotiCount } from '@/store/loader/actions';

const INTERVAL = 3000;

/** Loads the number of unread notifications into the store. Returns the error if that fails. */
export async function updateUnreadCount() {
  const userId = signedInUserId();
  const { data, error } = readAnswer(await getUnreadCount(), (answer) => answer.unreadNotification);
  // Another user may have signed in since the request: this count isn't theirs.
  if (data !== undefined && signedInUserId() === userId) getStore().dispatch(setNotiCount(data));
  return error;
}

async function poll() {
  if (await storage.getItem('@accessTokenDesigner')) await updateUnreadCount();
}

/** Polls the number of unread notifications while the component is mounted. */
export const useUnreadCountPoll = () => useEffect(() => every(INTERVAL, () => void poll()), []);
