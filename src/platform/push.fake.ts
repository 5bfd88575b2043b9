import type { PushMessage } from './push';

export type { PushMessage } from './push';

export const device = { pushAllowed: true, pushToken: 'device-token' };

const listeners = new Set<(message: PushMessage) => void>();

/** Lets a push message arrive while the app is open. */
export const receivePush = (message: PushMessage) => listeners.forEach((listener) => listener(message));

export const askForPush = async () => device.pushAllowed;
export const getDeviceToken = async () => device.pushToken;
export function listenToPush(onMessage: (message: PushMessage) => void) {
  listeners.add(onMessage);
  return () => void listeners.delete(onMessage);
}
