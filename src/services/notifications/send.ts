import { post } from '../operations';
import { logFailure } from '../requests';
import type { BellNotificationPayload, EmailNotificationPayload, PushNotificationPayload } from './types';

export const EMAIL = 1;
export const BELL = 2;
export const PUSH = 3;

async function send(type: 1 | 2 | 3, payload: Parameters<typeof post<'/api/notifications/send-service'>>[1]) {
  const { error } = await post('/api/notifications/send-service', payload, { type });
  if (error) logFailure('Error while sending a notification : ', error);
}

export const SendEmail = (payload: EmailNotificationPayload) => send(EMAIL, payload);
export const SendBell = (payload: BellNotificationPayload) => send(BELL, payload);
export const SendPush = (payload: PushNotificationPayload) => send(PUSH, payload);
