import { showBanner } from '@/components/feedback/NotificationBanner';
import type { LocalNotification } from './localNotification';

const supported = 'Notification' in window;

export async function askForNotifications(): Promise<void> {
  if (supported && Notification.permission === 'default') await Notification.requestPermission();
}

/** Where the browser may not show it, the app does: no message is lost. */
export async function showNotification({ title, body }: LocalNotification): Promise<void> {
  if (!supported || Notification.permission !== 'granted') return showBanner({ title, body });
  try {
    new Notification(title, { body }).onclick = () => window.focus();
  } catch {
    // Browsers of phones have the class but refuse to make one from a page.
    showBanner({ title, body });
  }
}
