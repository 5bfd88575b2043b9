import { bytesToHex } from '@noble/hashes/utils.js';
import { io } from 'socket.io-client';
import { constants } from '@/services/constants';
import { getState, getStore } from '@/store';
import type { PushMessage } from './push';

// Browsers get push messages over a socket connection to the services, which needs no permission.
export const askForPush = async () => true;

const KEY = 'deviceToken';

export async function getDeviceToken(): Promise<string> {
  const token = localStorage.getItem(KEY) ?? bytesToHex(crypto.getRandomValues(new Uint8Array(16)));
  localStorage.setItem(KEY, token);
  return token;
}

const accessToken = () => getState().userInfoReducer.userInfo.data?.accessToken;

/** Connects to the services while a user is signed in, and connects again if another user signs in. */
export function listenToPush(onMessage: (message: PushMessage) => void): () => void {
  let token: string | undefined;
  const socket = io(constants.NOTIFY_BASE, {
    autoConnect: false,
    forceNew: true,
    transports: ['websocket'],
    reconnectionDelayMax: 60_000,
    auth: (answer) => answer({ token }),
  });
  socket.on('push', ({ roomId, ...notification }: PushMessage['notification'] & { roomId?: string }) => onMessage({ notification, roomId }));

  const follow = () => {
    if (accessToken() === token) return;
    token = accessToken();
    socket.disconnect();
    if (token) socket.connect();
  };
  follow();
  const unsubscribe = getStore().subscribe(follow);
  return () => {
    unsubscribe();
    socket.disconnect();
  };
}
