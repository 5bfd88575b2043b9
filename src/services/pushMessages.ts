import { showNotification } from '@/platform/localNotification';
import { askForPush, getDeviceToken, type PushMessage } from '@/platform/push';
import { storage } from '@/platform/storage';
import { post } from './operations';
import { createObservable } from './observable';

/** Keeps the device's push token for the sign-in; without the permission an earlier one stays. */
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

/** Has the user's push messages sent to this device. What fails here holds up no sign-in. */
export async function registerDevice(userId: string) {
  try {
    if (await askForPush()) await sendToken(userId, await findToken());
  } catch {
    // The staff home registers it again.
  }
}

/** The same for a device whose token is known, without asking for anything. */
export async function saveFCMToken(userId: string) {
  const token = await storage.getItem('FCMToken').catch(() => null);
  if (token) await sendToken(userId, token);
}

/** How many messages have arrived while the app was open, but those that people see anyway: something may be new then. */
export const pushCount = createObservable(0);

/** The chats that somebody is looking at, and what brings the latest messages there. */
export const roomsInSight = new Map<string, () => void>();

/** A message that arrives while the app is open is shown as the system shows the others, unless people see it anyway. */
export async function showPushMessage({ notification, roomId }: PushMessage) {
  const catchUp = roomsInSight.get(roomId ?? '');
  if (catchUp) return catchUp();
  pushCount.set(pushCount.get() + 1);
  if (notification?.body) await showNotification({ title: notification.title || 'Notification', body: notification.body });
}
