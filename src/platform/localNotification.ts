import {
  AndroidImportance,
  requestPermissionsAsync,
  scheduleNotificationAsync,
  setNotificationChannelAsync,
} from 'expo-notifications';

export type LocalNotification = { title: string; body: string };

export const askForNotifications = async (): Promise<void> => void (await requestPermissionsAsync());

const CHANNEL = '1';

/** Shows a message as the system shows those of other apps; a tap opens the app. */
export async function showNotification({ title, body }: LocalNotification): Promise<void> {
  const channel = await setNotificationChannelAsync(CHANNEL, {
    name: 'Default Channel',
    importance: AndroidImportance.HIGH,
    sound: 'bird.wav',
  });
  await scheduleNotificationAsync({
    content: { title, body, color: 'purple', sound: 'bird.wav' },
    trigger: { channelId: channel?.id ?? CHANNEL },
  });
}
