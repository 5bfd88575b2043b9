import { AndroidImportance, scheduleNotificationAsync, setNotificationChannelAsync } from 'expo-notifications';

export type LocalNotification = { title: string; body: string };

// `defaultChannel` in app.config.ts is the same. Android would read an id of digits as a number there, and ignore it.
const CHANNEL = 'messages';

/**
 * Creates the app's notification channel. Android also needs it for push messages that arrive while the app is closed.
 * `askForPush` asks for the permission.
 */
export async function prepareNotifications(): Promise<void> {
  await setNotificationChannelAsync(CHANNEL, { name: 'Default Channel', importance: AndroidImportance.HIGH, sound: 'bird.wav' });
}

/** Shows a notification of the system. A tap on it opens the app. */
export async function showNotification({ title, body }: LocalNotification): Promise<void> {
  await scheduleNotificationAsync({
    content: { title, body, color: 'purple', sound: 'bird.wav' },
    trigger: { channelId: CHANNEL },
  });
}
