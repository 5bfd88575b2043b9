import { showBanner } from '@/components/feedback/NotificationBanner';
import type { LocalNotification } from './localNotification';

const supported = 'Notification' in window;

export async function prepareNotifications(): Promise<void> {
  if (!supported || Notification.permission !== 'default') return;
  // Safari and Firefox refuse without asking the user, unless the user has just pressed something.
  window.addEventListener('click', () => void Notification.requestPermission(), { once: true, capture: true });
}

/** Shows a notification of the browser, or a banner in the app if the browser refuses. */
export async function showNotification({ title, body }: LocalNotification): Promise<void> {
  if (!supported || Notification.permission !== 'granted') return showBanner({ title, body });
  try {
    new Notification(title, { body }).onclick = () => window.focus();
  } catch {
    // Browsers on phones have this class, but throw if a page creates a notification.
    showBanner({ title, body });
  }
}
