import {
  AndroidImportance,
  requestPermissionsAsync,
  scheduleNotificationAsync,
  setNotificationChannelAsync,
} from 'expo-notifications';

export type LocalNotification = { title: string; body: string };

const CHANNEL = '1';

/** Creates the app's notification channel. Android also needs it for push messages that arrive while the app is closed. */
const makeChannel = () =>
  setNotificationChannelAsync(CHANNEL, { name: 'Default Channel', importance: AndroidImportance.HIGH, sound: 'bird.wav' });

export async function askForNotifications(): Promise<void> {
  await makeChannel();
  await requestPermissionsAsync();
}

/** Shows a notification of the system. A tap on it opens the app. */
export async function showNotification({ title, body }: LocalNotification): Promise<void> {
  await scheduleNotificationAsync({
    content: { title, body, color: 'purple', sound: 'bird.wav' },
    trigger: { channelId: CHANNEL },
  });
}
