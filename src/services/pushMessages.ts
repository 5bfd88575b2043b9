import { showNotification } from '@/platform/localNotification';
import { askForPush, getDeviceToken, type PushMessage } from '@/platform/push';
import { storage } from '@/platform/storage';
import { post } from './operations';
import { createObservable } from './observable';

/** Stores the device's push token for the next sign-in. If the user doesn't allow notifications, an earlier token stays. */
export async function storePushToken() {
  if (await askForPush()) await storage.setItem('FCMToken', await getDeviceToken());
}

async function findToken(): Promise<string> {
  const stored = await storage.getItem('FCMToken');
  if (stored !== null) return stored;
  const token = await getDeviceToken();
  await storage.setItem('FCMToken', token);
  return token;
}

const sendToken = (userId: string, token: string) =>
  post('/api/notifications/add-edit-fcm', { userId, token });

/** Registers this device for the user's push messages. Ignores errors, so that they can't stop a sign-in. */
export async function registerDevice(userId: string) {
  try {
    if (await askForPush()) await sendToken(userId, await findToken());
  } catch {
    // Ignore the error: the staff's home screen registers the device again.
  }
}

/** Like `registerDevice`, but only if a token is stored. Never asks the user for permission. */
export async function saveFCMToken(userId: string) {
  const token = await storage.getItem('FCMToken').catch(() => null);
  if (token) await sendToken(userId, token);
}

/**
 * Counts the push messages that arrive while the app is open, except those for an open chat. Screens subscribe to it, to
 * reload when there may be news.
 */
export const pushCount = createObservable(0);

/** The chats that are open on the screen, by room id. The function loads the latest messages of the chat. */
export const openRooms = new Map<string, () => void>();

/** Shows a push message that arrives while the app is open as a system notification, unless its chat is open. */
export async function showPushMessage({ notification, roomId }: PushMessage) {
  const catchUp = openRooms.get(roomId ?? '');
  if (catchUp) return catchUp();
  pushCount.set(pushCount.get() + 1);
  if (notification?.body) await showNotification({ title: notification.title || 'Notification', body: notification.body });
}
