// Takes the picture for the README, from the built app with its sample firm: node scripts/phones.ts
import { openBrowser, openPhone } from '../e2e/browser.ts';
import { press, see, signIn } from '../e2e/journey.ts';
import { startApp } from '../e2e/server.ts';
import { build } from './build.ts';

await build();
const app = await startApp();
const browser = await openBrowser();
const page = await openPhone(browser);
const pictures: string[] = [];

/** Takes a picture of the phone's screen as soon as nothing moves any more. */
async function keep() {
  let [before, now] = ['', '.'];
  for (; now !== before; await page.waitForTimeout(300)) {
    before = now;
    now = (await page.screenshot()).toString('base64');
  }
  pictures.push(now);
}

await page.goto(app.address);
await signIn(page, 'asha@alderfinch.example');
await page.getByRole('button', { name: /^Notifications, / }).waitFor();
await keep();
await press(page, 'Projects');
await see(page, 'Deshmukh Duplex');
await keep();
await press(page, /^Deshmukh Duplex/);
await press(page, 'Details');
await keep();

const table = await browser.newPage({ viewport: { width: 1080, height: 100 } });
await table.setContent(`<style>
    body { display: flex; justify-content: space-between; align-items: start; margin: 0; padding: 16px; background: #FFF }
    img { width: 336px; border: 1px solid #CAC4D0; border-radius: 20px; box-sizing: border-box }
  </style>
  ${pictures.map((picture) => `<img src="data:image/png;base64,${picture}">`).join('')}`);
await table.screenshot({ path: 'docs/phones.png', fullPage: true });
await browser.close();
await app.stop();
