import { post } from '../operations';
import { isTemporary, logFailure } from '../requests';
import type { BellNotificationPayload, EmailNotificationPayload, PushNotificationPayload } from './types';

export const EMAIL = 1;
export const BELL = 2;
export const PUSH = 3;

/** The ids of notifications that have arrived. A firm's own services would send them again, so the app itself skips them. */
const deliveredIds = new Set<string>();

/**
 * Sends a notification, only once per `saveId`. Returns true if it has arrived or if the services will never accept it, so
 * that a retry is useless.
 */
async function send(type: 1 | 2 | 3, payload: Parameters<typeof post<'/api/notifications/send-service'>>[1], saveId?: string) {
  if (saveId && deliveredIds.has(saveId)) return true;
  const { error } = await post('/api/notifications/send-service', payload, { type }, saveId);
  if (error) logFailure('Error while sending a notification : ', error);
  else if (saveId) deliveredIds.add(saveId);
  return !error || !isTemporary(error);
}

export const SendEmail = (payload: EmailNotificationPayload, saveId?: string) => send(EMAIL, payload, saveId);
export const SendBell = (payload: BellNotificationPayload, saveId?: string) => send(BELL, payload, saveId);
export const SendPush = (payload: PushNotificationPayload, saveId?: string) => send(PUSH, payload, saveId);
