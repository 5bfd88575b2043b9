import {
  IosAuthorizationStatus,
  addNotificationReceivedListener,
  getDevicePushTokenAsync,
  requestPermissionsAsync,
  setNotificationHandler,
} from 'expo-notifications';

export type PushMessage = {
  /** What the message wants shown; messages that only carry data have none. */
  notification?: { title?: string; body?: string };
  /** The chat that it tells of. */
  roomId?: string;
};

// The app shows a message that arrives while it is open itself.
setNotificationHandler({
  handleNotification: async ({ request }) => {
    const shows = (request.trigger as { type?: string } | null)?.type !== 'push';
    return { shouldShowBanner: shows, shouldShowList: shows, shouldPlaySound: shows, shouldSetBadge: false };
  },
});

/** Asks the user when that is open; a provisional permission counts. */
export async function askForPush(): Promise<boolean> {
  const { granted, ios } = await requestPermissionsAsync();
  return granted || ios?.status === IosAuthorizationStatus.PROVISIONAL;
}

/** Under which the messaging service reaches this device. */
export const getDeviceToken = async (): Promise<string> => String((await getDevicePushTokenAsync()).data);

/** Tells of each message that arrives while the app is open. */
export function listenToPush(onMessage: (message: PushMessage) => void): () => void {
  const subscription = addNotificationReceivedListener(({ request: { content, trigger } }) => {
    const push = trigger as { type?: string; payload?: object } | null;
    if (push?.type !== 'push') return;
    const { title, body } = content;
    // iPhones have what goes with a message in the one place, Android in the other.
    const { roomId } = { ...content.data, ...push.payload } as Pick<PushMessage, 'roomId'>;
    onMessage(title || body ? { notification: { title: title ?? undefined, body: body ?? undefined }, roomId } : {});
  });
  return () => subscription.remove();
}
