// Walks through the Android app that `npm test` has just built, without a phone.
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { after, test } from 'node:test';
import { PASSWORD, ask, projectsOfClient, signIn } from '../../backend/testing.ts';
import type { RootRoutes } from '../../src/navigation/routes.ts';
import { openBrowser } from '../browser.ts';
import { type Get, clientScreens, homeOwnerScreens, mainScreens } from '../screens.ts';
import { startApp } from '../server.ts';
import type { Settings } from './natives.ts';
import { startPhone } from './phone.ts';

const folder = process.env.ANDROID_APP!;
const settings = JSON.parse(readFileSync(`${folder}/app.config`, 'utf8')) as Settings;
const services = await startApp();
after(services.stop);
process.env.TEST_SERVER = services.address;

/** Signs a user in on the sign-in screen. Collects the faults of each screen, which `end` reports. */
async function join(email: string) {
  const phone = startPhone(folder, { ...settings, extra: { ...settings.extra, serverAddress: services.address } });
  const faults: Record<string, string[]> = {};
  const end = () => assert.deepEqual(faults, {});
  const look = async (name: string) => {
    await phone.settle();
    const found = phone.takeFaults();
    const text = phone.shown().trim();
    if (text === '') found.push('It is empty');
    if (/could not be loaded|Forgot your Password/.test(text)) found.push(`It says: ${text}`);
    if (found.length > 0) faults[name] = found;
    // The app has crashed and can't open any further screen.
    if (text === '') end();
  };
  await phone.type('Email', email);
  await phone.type('Password', PASSWORD);
  await phone.press('Sign In');
  await look(`the first screen of ${email}`);

  const walk = async (stack: keyof RootRoutes, screens: [name: string, params?: object][]) => {
    for (const [name, params] of screens) {
      phone.open({ stack, name, params });
      await look(`${name} ${JSON.stringify(params ?? {}).slice(0, 80)}`);
    }
  };
  const person = await signIn(email);
  const get: Get = async (path) => (await ask(path, { token: person.token })).body;
  return { phone, person, get, walk, end };
}

test('the address of the services is built into the app', () => {
  const { serverAddress } = settings.extra;
  assert.doesNotMatch(serverAddress, /^$|localhost/, `At “${serverAddress}” a phone finds only itself`);
});

test('staff and home owners see every main screen', async () => {
  const { get, walk, end } = await join('asha@alderfinch.example');
  await walk('Admin_PMStack', await mainScreens(get));
  await walk('HomeOwnerStack', homeOwnerScreens);
  end();
});

test('who works on a site sees their day', async () => {
  const { end } = await join('arjun@alderfinch.example');
  end();
});

test('a sheet closes the keyboard of the editor for minutes, the colours of its text leave it open', async () => {
  const { phone, get } = await join('asha@alderfinch.example');
  const [name, params] = (await mainScreens(get)).find(([route]) => route === 'CreateMoms')!;
  phone.open({ name, params });
  await phone.focusEditor();
  await phone.press('Text colour');
  await phone.press('#D50000');
  assert.ok(phone.isKeyboardOpen());
  await phone.press('Import');
  await phone.press('Close sheet');
  assert.ok(!phone.isKeyboardOpen());
});

test('clients see every main screen', async () => {
  const { person, get, walk, end } = await join('rohan@clients.example');
  const [{ _id }] = await projectsOfClient(person);
  await walk('Client_Stack', await clientScreens(get, _id));
  end();
});

test('a text field keeps the focus while suggestions open under it', async () => {
  const { phone, get } = await join('asha@alderfinch.example');
  const [, params] = (await mainScreens(get)).find(([route]) => route === 'CreateMoms')!;
  phone.open({ name: 'CreateMoms', params: { ...params, type: 'Material' } });
  await phone.type('BOQ Item', 'T');
  await phone.press(/Add "T"$/);
  assert.deepEqual(phone.takeFaults(), []);
});

test('maps and PDF files are drawn in their web views', async () => {
  const { phone, get, end } = await join('asha@alderfinch.example');
  const browser = await openBrowser();
  /** Waits until the element in the middle of the web view matches this selector. */
  const seeInside = async (what: string) => {
    const page = await phone.openWebView(browser);
    const isThere = (wanted: string) => document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.matches(wanted);
    await page.waitForFunction(isThere, what, { timeout: 20_000 }).catch(() => {
      const around = [phone.shown(), ...phone.takeFaults()].join('\n');
      assert.fail(`The web view is blank: it has no ${what} in its middle. Around it: ${around}`);
    });
  };
  try {
    phone.open({ name: 'AddOrEditLocation', params: { companyId: '', isEditingLocation: false } });
    await phone.press('Location');
    await seeInside('img.leaflet-tile-loaded');
    const [name, params] = (await mainScreens(get)).find(([route]) => route === 'Inside_Folder')!;
    phone.open({ name, params });
    await phone.press(/^\S+\.pdf/);
    await seeInside('canvas');
  } finally {
    await browser.close();
  }
  end();
});
