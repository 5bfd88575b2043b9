import {
  IosAuthorizationStatus,
  addNotificationReceivedListener,
  getDevicePushTokenAsync,
  getPermissionsAsync,
  requestPermissionsAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { Platform } from 'react-native';
import { storage } from './storage';

export type PushMessage = {
  /** The text to show. Messages that only carry data have none. */
  notification?: { title?: string; body?: string };
  /** The chat room that the message is about. */
  roomId?: string;
};

// The system doesn't show push messages that arrive while the app is open, because the app shows them itself.
setNotificationHandler({
  handleNotification: async ({ request }) => {
    const shows = (request.trigger as { type?: string } | null)?.type !== 'push';
    return { shouldShowBanner: shows, shouldShowList: shows, shouldPlaySound: shows, shouldSetBadge: false };
  },
});

const ASKED = 'askedForPush';

/** Asks the user only once: after a refusal Android would repeat the question. */
async function askOnAndroid() {
  // On a new phone with the files of the old one, the app can't decrypt them.
  const wasAsked = await storage.getItem(ASKED).catch(() => null);
  if (wasAsked) return getPermissionsAsync();
  const answer = await requestPermissionsAsync();
  await storage.setItem(ASKED, 'yes');
  return answer;
}

/** Returns whether push messages are allowed, also provisionally. Asks the user if they haven't decided yet. */
export async function askForPush(): Promise<boolean> {
  const { granted, ios } = await (Platform.OS === 'android' ? askOnAndroid() : requestPermissionsAsync());
  return granted || ios?.status === IosAuthorizationStatus.PROVISIONAL;
}

/** Returns the token by which the messaging service reaches this device. */
export const getDeviceToken = async (): Promise<string> => String((await getDevicePushTokenAsync()).data);

/** Calls `onMessage` for each push message that arrives while the app is open. */
export function listenToPush(onMessage: (message: PushMessage) => void): () => void {
  const subscription = addNotificationReceivedListener(({ request: { content, trigger } }) => {
    const push = trigger as { type?: string; payload?: object } | null;
    if (push?.type !== 'push') return;
    const { title, body } = content;
    // The message's data is in `payload` on iPhones and in `content.data` on Android.
    const { roomId } = { ...content.data, ...push.payload } as Pick<PushMessage, 'roomId'>;
    onMessage(title || body ? { notification: { title: title ?? undefined, body: body ?? undefined }, roomId } : {});
  });
  return () => subscription.remove();
}
