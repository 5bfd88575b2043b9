import type { LocalNotification } from './localNotification';

export type { LocalNotification } from './localNotification';

/** The notifications that the system has shown, the latest last. */
export const shown: LocalNotification[] = [];

export const prepareNotifications = async () => {};
export const showNotification = async (notification: LocalNotification) => void shown.push(notification);
