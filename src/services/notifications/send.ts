import { constants } from '../constants';
import { logFailure, postReq } from '../requests';
import { url } from '../url';
import type { BellNotificationPayload, EmailNotificationPayload, PushNotificationPayload } from './types';

export const EMAIL = 1;
export const BELL = 2;
export const PUSH = 3;

async function send(type: number, payload: object) {
  const { error } = await postReq(url(constants.NOTIFY_BASE, '/api/notifications/send-service', { type }), payload);
  if (error) logFailure('Error while sending a notification : ', error);
}

export const SendEmail = (payload: EmailNotificationPayload) => send(EMAIL, payload);
export const SendBell = (payload: BellNotificationPayload) => send(BELL, payload);
export const SendPush = (payload: PushNotificationPayload) => send(PUSH, payload);
