import { useEffect } from 'react';
import { getUnreadCount } from '@/domain/notifications/requests';
import { storage } from '@/platform/storage';
import { readAnswer } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { every } from '@/services/timing';
import { getStore } from '@/store';
import { setNotiCount } from '@/store/loader/actions';

const INTERVAL = 3000;

/** Gives the store the number of unread notifications; says what went wrong, if anything did. */
export async function updateUnreadCount() {
  const userId = signedInUserId();
  const { data, error } = readAnswer(await getUnreadCount(), (answer) => answer.unreadNotification);
  // Nobody gets the count of whoever was signed in before.
  if (data !== undefined && signedInUserId() === userId) getStore().dispatch(setNotiCount(data));
  return error;
}

async function poll() {
  if (await storage.getItem('@accessTokenDesigner')) await updateUnreadCount();
}

/** Keeps the number on the bells current while the component is there. */
export const useUnreadCountPoll = () => useEffect(() => every(INTERVAL, () => void poll()), []);
