import { navigationRef } from '@/navigation/navigationRef';
import { backListeners } from './backListeners';

export const device = { closed: false };

/** Presses the back key. Returns false if the system would close the app. */
export function pressBackKey(): boolean {
  if (backListeners.press()) return true;
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
}

export const listenToBackKey = backListeners.add;
export const dismissOverlaysFirst = backListeners.setOverlays;

export function closeApp() {
  device.closed = true;
}
