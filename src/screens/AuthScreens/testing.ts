import { fireEvent, screen } from '@testing-library/react-native';
import { storage } from '@/platform/storage';
import { getStore } from '@/store';
import { storeUserInfo } from '@/store/userInfo/actions';
import { openApp } from '@/testing/app';
import { codeIn, outbox } from '../../../backend/testing';

const sent: { path: string; body: unknown }[] = [];
const { fetch } = globalThis;
globalThis.fetch = (input, options) => {
  sent.push({ path: new URL(String(input)).pathname, body: options?.body && JSON.parse(String(options.body)) });
  return fetch(input, options);
};

/** Returns the bodies of all requests to this path since the test opened the app. */
export const sentTo = (path: string) => sent.filter((request) => request.path === path).map(({ body }) => body);

export async function openSignedOut() {
  sent.length = 0;
  getStore().dispatch(storeUserInfo({}));
  await storage.removeItem('@accessTokenDesigner');
  await storage.removeItem('@accessTokenClient');
  await openApp();
}

export const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
export const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
export const lastCode = () => codeIn(outbox().at(-1));
