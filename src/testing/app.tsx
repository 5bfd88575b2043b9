import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { App } from '@/App';
import { getNotifications } from '@/domain/notifications/requests';
import { navigationRef } from '@/navigation/navigationRef';
import type { RootRoutes, StaffRoutes } from '@/navigation/routes';
import { storage } from '@/platform/storage';
import { signInAs } from './signIn';

export { signInAs } from './signIn';

// The services answer whenever they do, as to a person: such updates belong to no step of a test.
beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }));

// What one test left in a form is no concern of the next.
beforeEach(() => storage.removeItem('unsentForms'));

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

/** Starts the app as a person does; resolves when the splash is over. */
export async function openApp() {
  await render(<App />);
  await screen.findByTestId('app');
}

/** The system ends the app, and a person starts it again. */
export async function restartApp() {
  await cleanup();
  await openApp();
}

/** Opens any staff route with its parameters, also one that no screen leads to. */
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

/** The user looks at something outside the app. */
export async function leaveAndReturn() {
  const listeners = jest.mocked(AppState.addEventListener).mock.calls.map(([, listener]) => listener);
  await act(async () => {
    for (const state of ['background', 'active'] as const) listeners.forEach((listener) => listener(state));
  });
}

/** Presses a button or picks a choice, as soon as it is there and can be pressed. */
export const press = async (name: string | RegExp, role: string | RegExp = /^(button|radio)$/) =>
  fireEvent.press(await screen.findByRole(role, { name, disabled: false, busy: false }));

/** The name of a list's button that goes on after this one, as a file's does with its day. */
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
 * Waits until every request is answered, but those that are held, and what follows is drawn: for what has to stay as
 * it is.
 */
export const settle = () =>
  act(async () => {
    for (let quiet = 0; quiet < 5; quiet = underWay === 0 ? quiet + 1 : 0) await new Promise((next) => setTimeout(next, 20));
  });

// The services go after a file's last test: what is still asked for by then would fail, and log that to nobody.
afterAll(settle);

/**
 * The next request to this path is answered so, without reaching the services; without a status it fails.
 * "/path?flag=1" takes only one that has this in its query.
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

/** The next request to this path waits until the returned function is called. */
export function holdNext(path: string): () => void {
  const { promise, resolve } = Promise.withResolvers<void>();
  troubles.push({ path, run: async () => void (await promise) });
  return resolve;
}

/** The next request to this path is served at once, but its answer comes when the returned function is called. */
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

/** The next request to this path is served, but its answer gets lost on the way. */
export function loseNext(path: string) {
  troubles.push({
    path,
    run: async (send) => {
      await send();
      throw new TypeError('Network request failed');
    },
  });
}

/** Signs somebody in, and gives what they were told. */
export async function bells(email: string) {
  // Notices are sent as whoever is signed in.
  await settle();
  await signInAs(email);
  return ((await getNotifications(1)).data ?? []).map(({ notification }) => notification);
}
