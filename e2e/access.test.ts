import assert from 'node:assert/strict';
import { ask, signIn as tokenOf } from '../backend/testing.ts';
import { watchAccess } from './access.ts';
import { journey, seeHome, signIn } from './journey.ts';
import { type Get, mainScreens } from './screens.ts';

const owner = 'asha@alderfinch.example';

journey('every main screen can be used by ear', async (page, app) => {
  const { token } = await tokenOf(owner, undefined, app.address);
  const get: Get = async (path) => (await ask(path, { token, server: app.address })).body;
  const screens = await mainScreens(get);
  await signIn(page, owner);
  await seeHome(page);
  const faultsOf = await watchAccess(page);
  const faults: Record<string, string[]> = {};
  for (const screen of screens) {
    const found = await faultsOf(screen);
    if (found.length > 0) faults[JSON.stringify(screen).slice(0, 80)] = found;
  }
  assert.deepEqual(faults, {});
});
