import { act, fireEvent, screen } from '@testing-library/react-native';
import { ask, projectsOfClient } from '@/backend/testing';
import { type Get, clientScreens, mainScreens } from '@/e2e/screens';
import { navigationRef } from '@/navigation/navigationRef';
import type { RootRoutes } from '@/navigation/routes';
import { openApp, people, settle, signInAs } from './app';

/** Adds a record without any field but its id to each list of records: an older record may lack what newer ones have. */
function withBareRecords(answer: unknown): unknown {
  if (Array.isArray(answer)) {
    const [first, ...others] = answer.map(withBareRecords);
    return typeof first === 'object' ? [first, { _id: `bare ${answer.length}` }, ...others] : answer;
  }
  if (typeof answer !== 'object' || answer === null) return answer;
  return Object.fromEntries(Object.entries(answer).map(([field, value]) => [field, withBareRecords(value)]));
}

const send = globalThis.fetch;
const addBareRecords = () => {
  globalThis.fetch = async (...request) => {
    const answer = await send(...request);
    const isJson = answer.ok && answer.headers.get('Content-Type')?.includes('json');
    return isJson ? Response.json(withBareRecords(await answer.json()), answer) : answer;
  };
};
afterEach(() => void (globalThis.fetch = send));

/** Opens each of the screens with all its tabs, and returns those that fail. */
async function failing(stack: keyof RootRoutes, screens: [name: string, params?: object][]) {
  const failed: string[] = [];
  addBareRecords();
  await openApp();
  for (const [name, params] of screens) {
    await act(async () => navigationRef.navigate(stack as 'Admin_PMStack', { screen: name, params } as RootRoutes['Admin_PMStack']));
    await settle();
    const check = (tab = '') => screen.queryByText(/could not be loaded/) && failed.push(`${name} ${tab} ${JSON.stringify(params)}`.slice(0, 80));
    check();
    const tabs = screen.queryAllByRole('tab').map((tab) => tab.props.accessibilityLabel ?? '?');
    for (const [at, tab] of tabs.entries()) {
      const there = screen.queryAllByRole('tab')[at];
      if (!there) continue;
      await fireEvent.press(there);
      await settle();
      check(tab);
    }
  }
  return failed;
}

// On a busy machine it takes minutes to open every screen.
const SLOWEST = 300_000;

test.each([
  ['clients', people.client, 'Client_Stack'],
  ['staff', people.owner, 'Admin_PMStack'],
] as const)('one record that lacks all its fields closes no screen of %s', async (_, email, stack) => {
  const { _id, accessToken: token } = await signInAs(email);
  const get: Get = async (path) => (await ask(path, { token })).body;
  const screens = stack === 'Client_Stack' ? await clientScreens(get, (await projectsOfClient({ _id, token }))[0]._id) : await mainScreens(get);
  expect(await failing(stack, screens)).toEqual([]);
}, SLOWEST);
