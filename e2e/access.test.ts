import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { ask, projectsOfClient, signIn as tokenOf } from '../backend/testing.ts';
import { findFaults } from './access.ts';
import { journey, seeHome, signIn } from './journey.ts';
import { type Get, clientScreens, loginScreens, mainScreens } from './screens.ts';
import type { App } from './server.ts';

/** Signs a user in. Returns the user, and a function that loads the records for the screens. */
async function join(page: Page, { address }: App, email: string) {
  process.env.TEST_SERVER = address;
  const person = await tokenOf(email);
  await signIn(page, email);
  await seeHome(page);
  const get: Get = async (path) => (await ask(path, { token: person.token })).body;
  return { person, get };
}

journey('staff can use every main screen by ear', async (page, app) => {
  const { get } = await join(page, app, 'asha@alderfinch.example');
  assert.deepEqual(await findFaults(page, 'Admin_PMStack', await mainScreens(get)), {});
});

journey('clients can use every main screen by ear', async (page, app) => {
  const { person, get } = await join(page, app, 'rohan@clients.example');
  const [{ _id }] = await projectsOfClient(person);
  assert.deepEqual(await findFaults(page, 'Client_Stack', await clientScreens(get, _id)), {});
});

journey('everybody can sign in by ear', async (page) => {
  await page.getByRole('textbox').first().waitFor();
  assert.deepEqual(await findFaults(page, 'LoginStack', loginScreens), {});
});
