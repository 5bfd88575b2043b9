import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { App } from '@/App';
import { getNotifications } from '@/domain/notifications/requests';
import { navigationRef } from '@/navigation/navigationRef';
import type { RootRoutes, StaffRoutes } from '@/navigation/routes';
import { storage } from '@/platform/storage';
import { signInAs } from './signIn';

export { signInAs } from './signIn';

// Answers of the services arrive at any time, not within `act`: don't let React warn of these updates.
beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }));

// Remove what an earlier test has left in a form or a comment field.
beforeEach(() => Promise.all(['unsentForms', 'unsentComments'].map(storage.removeItem)));

export const people = {
  owner: 'asha@alderfinch.example',
  admin: 'vikram@alderfinch.example',
  manager: 'meera@alderfinch.example',
  engineer: 'arjun@alderfinch.example',
  designer: 'kabir@alderfinch.example',
  firstLogin: 'neel@alderfinch.example',
  client: 'rohan@clients.example',
  otherClient: 'priya@clients.example',
  newOwner: 'tara@boseinteriors.example',
};

/** Starts the app and waits until the splash screen is over. */
export async function openApp() {
  await render(<App />);
  await screen.findByTestId('app');
}

/** Simulates that the system ends the app and the user starts it again. */
export async function restartApp() {
  await cleanup();
  await openApp();
}

/** Signs a user in and opens any staff route with its parameters, also one that no screen leads to. */
export async function openStaffRoute<Name extends keyof StaffRoutes>(
  name: Name,
  params?: StaffRoutes[Name],
  email = people.owner,
) {
  const user = await signInAs(email);
  await openApp();
  await goTo({ screen: name, params } as RootRoutes['Admin_PMStack']);
  return user;
}

export async function goTo(target: RootRoutes['Admin_PMStack']) {
  await act(async () => navigationRef.navigate('Admin_PMStack', target));
}

/** Simulates that the user leaves the app for a moment. */
export async function leaveAndReturn() {
  const { calls, results } = jest.mocked(AppState.addEventListener).mock;
  const isRemoved = (at: number) => jest.mocked(results[at].value.remove).mock.calls.length > 0;
  const listeners = calls.flatMap(([, listener], at) => (isRemoved(at) ? [] : listener));
  await act(async () => {
    for (const state of ['background', 'active'] as const) listeners.forEach((listener) => listener(state));
  });
}

// The timers that Jest must not replace: the app's delays have to go on while a test sets the clock.
const timers = ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'setImmediate', 'clearImmediate'] as const;
const others = ['nextTick', 'queueMicrotask', 'requestAnimationFrame', 'cancelAnimationFrame', 'performance', 'hrtime'] as const;

/** Sets the clock forward until the end of the test. The app notices that by itself after a moment. */
export const passTime = (ms: number) => void jest.useFakeTimers({ now: Date.now() + ms, doNotFake: [...timers, ...others] });
afterEach(() => void jest.useRealTimers());

/** Presses a button or a choice, as soon as it is there and enabled. */
export const press = async (name: string | RegExp, role: string | RegExp = /^(button|radio)$/) =>
  fireEvent.press(await screen.findByRole(role, { name, disabled: false, busy: false }));

/** Returns a pattern for a row whose name for screen readers begins with this text, such as a file's name before its date. */
export const entry = (name: string) => new RegExp(`^${name}, `);

export const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);

type Trouble = { path: string; run: (send: () => Promise<Response>) => Promise<Response | undefined> };
const troubles: Trouble[] = [];
const realFetch = globalThis.fetch;
let underWay = 0;

globalThis.fetch = async (input, options) => {
  const { pathname, search } = new URL(String(input instanceof Request ? input.url : input));
  const at = troubles.findIndex(({ path }) => {
    const [place, query = ''] = path.split('?');
    return place === pathname && search.includes(query);
  });
  const answer = at < 0 ? undefined : await troubles.splice(at, 1)[0].run(() => realFetch(input, options));
  if (answer) return answer;
  underWay += 1;
  return realFetch(input, options).finally(() => (underWay -= 1));
};

/**
 * Waits until every request is answered, except those that a test holds back, and the app has rendered the result. For
 * tests that something stays as it is.
 */
export const settle = () =>
  act(async () => {
    for (let quiet = 0; quiet < 5; quiet = underWay === 0 ? quiet + 1 : 0) await new Promise((next) => setTimeout(next, 20));
  });

// The services end after the file's last test. Open requests would fail then, and log errors that nobody reads.
afterAll(settle);

/**
 * Answers the next request to this path without the services. Without a status the request fails. "/path?flag=1" only
 * matches a request with this text in its query.
 */
export function failNext(path: string, status?: number, body: unknown = {}) {
  troubles.push({
    path,
    run: async () => {
      if (status === undefined) throw new TypeError('Network request failed');
      return new Response(JSON.stringify(body), { status });
    },
  });
}

/** Holds back the next request to this path until the test calls the returned function. */
export function holdNext(path: string): () => void {
  const { promise, resolve } = Promise.withResolvers<void>();
  troubles.push({ path, run: async () => void (await promise) });
  return resolve;
}

/**
 * Lets the services handle the next request to this path, but holds back their answer until the test calls the returned
 * function.
 */
export function delayNext(path: string): () => void {
  const { promise, resolve } = Promise.withResolvers<void>();
  troubles.push({
    path,
    run: async (send) => {
      const answer = await send();
      await promise;
      return answer;
    },
  });
  return resolve;
}

/** Lets the services handle the next request to this path, but loses their answer. The app notices that at `moment`, or at once. */
export function loseNext(path: string, moment?: Promise<void>) {
  troubles.push({
    path,
    run: async (send) => {
      await send();
      await moment;
      throw new TypeError('Network request failed');
    },
  });
}

/** Signs a user in and returns the texts of their notifications. */
export async function bells(email: string) {
  // The app sends notices as the signed-in user: wait until all are sent.
  await settle();
  await signInAs(email);
  return ((await getNotifications(1)).data ?? []).map(({ notification }) => notification);
}
